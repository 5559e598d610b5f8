import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ServerStyle} from 'App/api/records/block';
import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {Button, type ButtonProps} from 'App/components/ui/buttons/Button';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import type {Fields} from 'App/helpers/server/coerce';
import {useTheme} from 'App/theme/theme';

type ButtonBlockProps = WithHandler &
  Pick<
    ButtonProps,
    'accessibilityLabel' | 'disabled' | 'isLoading' | 'subtitle' | 'testID' | 'title' | 'type'
  > & {
    id?: string;
    blockStyle?: ServerStyle;
    blockStyleDark?: ServerStyle;
    textStyle?: ServerTextStyle;
    isStoragePeriod?: boolean;
    /** Callback of the screen, for buttons without a handler and for the login form's button. */
    onPress?: (handlerProps?: Fields) => void;
  };

/**
 * Handler name of the login form's button. No handler has this name: the screen signs the user in
 * through `onPress`.
 */
const LOGIN = 'login';

/** Server-driven button. Runs its handler, or else the screen's `onPress`. */
export const ButtonBlock = (props: ButtonBlockProps) => {
  const {id, handler, handlerProps, onPress} = props;
  const theme = useTheme();
  const runHandler = useHandler();
  if (!handler && !onPress) {
    return null;
  }
  const press = () => {
    if (!handler || handler === LOGIN) {
      onPress?.(handlerProps);
      return;
    }
    if (props.isStoragePeriod) {
      IvuAnalytics.increaseStoragePeriod('confirm');
    }
    runHandler(handler, handlerProps);
  };
  return (
    <Button
      type={props.type}
      title={props.title}
      subtitle={props.subtitle}
      disabled={props.disabled}
      isLoading={props.isLoading}
      onPress={press}
      style={[
        getTransformBlockStyle(props.blockStyle),
        theme.isDarkMode && [
          {backgroundColor: theme.controlSecondary},
          getTransformBlockStyle(props.blockStyleDark),
        ],
      ]}
      textStyle={getTransformTextStyle(props.textStyle)}
      accessibilityLabel={props.accessibilityLabel}
      testID={props.testID ?? id}
    />
  );
};
