import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ServerStyle} from 'App/api/records/block';
import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {Icon} from 'App/components/icons/Icon';
import {FText} from 'App/components/ui/text/FText';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import {toRecord, toText} from 'App/helpers/server/coerce';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type TextProps = WithHandler & {
  id?: string;
  value?: string | number;
  isBold?: boolean;
  isExtraBold?: boolean;
  numberOfLines?: number;
  textStyle?: ServerTextStyle;
  textStyleDark?: ServerTextStyle;
  /** Style of the button around the text, if there is a handler. */
  blockStyle?: ServerStyle;
  /** Icon after the text. Only rendered if there is a handler. */
  icon?: {name?: string; params?: object};
};

/** Server text. With a handler, it is a link, or a button if it also has an icon. */
export const Text = ({value, handler, handlerProps, icon, ...props}: TextProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const runHandler = useHandler();
  const text = (
    <FText
      numberOfLines={props.numberOfLines}
      style={[
        styles.text,
        props.isBold && Fonts.type.bold,
        props.isExtraBold && Fonts.type.extraBold,
        getTransformTextStyle(props.textStyle),
        theme.isDarkMode && [{color: theme.textStrong}, getTransformTextStyle(props.textStyleDark)],
        !!handler && !icon && styles.link,
      ]}
      testID={props.id}
    >
      {toText(value)}
    </FText>
  );
  if (!handler) {
    return text;
  }
  const press = () => {
    if (toRecord(handlerProps?.action).isStoragePeriod) {
      IvuAnalytics.increaseStoragePeriod('click');
    }
    runHandler(handler, handlerProps);
  };
  return (
    <TouchableOpacity
      style={getTransformBlockStyle(props.blockStyle)}
      onPress={press}
      accessibilityRole={icon ? 'button' : 'link'}
      accessibilityLabel={toText(value)}
    >
      {text}
      {icon && <Icon name={icon.name} {...icon.params} />}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.base14, color: theme.textStrong},
  link: {color: theme.accent},
}));
