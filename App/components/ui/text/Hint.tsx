/*
 * Renders a message in a box whose spacing and colours depend on the platform and the theme. An
 * error also changes the colour and is marked as an alert for screen readers.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, Text, type TextStyle, View, type ViewStyle} from 'react-native';
import {FText} from './FText';

type HintProps = {
  /**
   * If it is missing, the box is still rendered and its margin still takes up space.
   */
  message?: string;
  /**
   * Overrides the default style, but the error colour is applied later and wins.
   */
  messageStyle?: StyleProp<TextStyle>;
  /** Shows the text in red in light mode. */
  error?: boolean;
  isDarkMode?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Uses `Text` instead of `FText`, so that the text follows the system's font size. */
  useDefaultText?: boolean;
};

export const Hint = (props: HintProps) => {
  const {error} = props;
  const styles = useStyles(props.isDarkMode);
  const Line = props.useDefaultText ? Text : FText;
  return (
    <View style={[styles.box, props.containerStyle]} testID="hint">
      <Line
        style={[styles.message, props.messageStyle, error && styles.error]}
        accessibilityRole={error ? 'alert' : undefined}
      >
        {props.message}
      </Line>
    </View>
  );
};

/**
 * The muted colour applies only on iOS in light mode. Other cases use the text colour of the
 * theme, and an error in dark mode is white.
 */
const useStyles = themed(theme => ({
  box: deviceConfig.isIOS ? {marginTop: 10, paddingHorizontal: 16} : {marginTop: 8},
  message: {
    ...Fonts.type.base14,
    ...(deviceConfig.isIOS && {textAlign: 'left'}),
    color: deviceConfig.isIOS && !theme.isDarkMode ? Colors.black54 : theme.text,
  },
  error: {color: theme.isDarkMode ? Colors.white : Colors.darkRed},
}));
