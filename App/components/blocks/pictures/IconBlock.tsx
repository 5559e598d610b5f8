import type {ServerStyle} from 'App/api/records/block';
import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {type Fields, toRecord, toText} from 'App/helpers/server/coerce';
import {toggled} from 'App/platform/toggled';
import {type Insets, TouchableOpacity, View} from 'react-native';
import {useBlockWishToggle} from './useBlockWishToggle';

type IconBlockProps = WithHandler & {
  id?: string;
  /** URLs of SVGs. */
  uri?: string;
  uriDark?: string;
  width?: number;
  height?: number;
  blockStyle?: ServerStyle;
  hitSlop?: Insets;
  disabled?: boolean;
  /** Shares the icon's state with the favourites button in the sheet that the icon opens. */
  withWish?: boolean;
};

/**
 * Handler name that the server sends for a favourites button. There is no such handler: the icon
 * itself adds or removes the favourite.
 */
const HEART = 'wishIconItem';

const LABELS: Partial<Record<string, string>> = {
  [HEART]: 'Добавить в избранное',
  moreIcon: 'Подробнее',
  modalPicker: 'Подробнее',
};

/**
 * Returns the URLs of the icon for light and dark mode. Some servers send a favourites button with
 * one icon for favourites and another one for other items.
 */
const getUris = (
  {handler, handlerProps, uri, uriDark}: IconBlockProps,
  isWished: boolean,
): Fields => {
  if (handler === HEART) {
    const {active, notActive} = toRecord(handlerProps?.iconStateUriList);
    const stateUris = toRecord(isWished ? active : notActive);
    if (stateUris.uri) {
      return stateUris;
    }
  }
  return {uri, uriDark};
};

export const IconBlock = (props: IconBlockProps) => {
  const {id = '', handler, handlerProps, width, height} = props;
  const isDarkMode = useIsDarkMode();
  const runHandler = useHandler();
  const {isWished, press: toggleWish} = useBlockWishToggle(handlerProps);
  const isHeart = handler === HEART;

  const {uri, uriDark} = getUris(props, isWished);
  const iconUri = toText((isDarkMode && uriDark) || uri);
  if (!iconUri) {
    return null;
  }

  const icon = <CustomSvgUri uri={toAbsoluteLink(iconUri)} width={width} height={height} />;
  const style = getTransformBlockStyle(props.blockStyle);
  if (!handler) {
    return (
      <View style={style} testID={id}>
        {icon}
      </View>
    );
  }
  const press = () => {
    if (isHeart) {
      toggleWish();
    } else if (props.withWish) {
      // The handler opens a sheet. The favourites button in it shares the state of this icon.
      const componentProps = {onPressWish: toggleWish, isInWish: isWished};
      const params = {...toRecord(handlerProps?.params), componentProps};
      runHandler(handler, {...handlerProps, params});
    } else {
      runHandler(handler, handlerProps);
    }
  };
  return (
    <TouchableOpacity
      style={style}
      hitSlop={props.hitSlop}
      disabled={props.disabled}
      onPress={press}
      accessibilityRole="button"
      accessibilityLabel={isHeart && isWished ? 'В избранном' : (LABELS[handler] ?? LABELS[id])}
      {...(isHeart && toggled(isWished))}
      testID={`icon-${handler}`}
    >
      {icon}
    </TouchableOpacity>
  );
};
