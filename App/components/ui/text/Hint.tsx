import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native';
import {FText} from './FText';

type HintProps = {
  message?: string;
  messageStyle?: StyleProp<TextStyle>;
  /** Red, except in the dark scheme. */
  error?: boolean;
  isDarkMode?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** The text follows the size that is set in the system. */
  useDefaultText?: boolean;
};

/** A line that explains a form or a block. */
export const Hint = (props: HintProps) => {
  const {error} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const Line = props.useDefaultText ? Text : FText;
  return (
    <View style={[styles.box, props.containerStyle]} testID="hint">
      <Line
        style={[
          styles.message,
          props.messageStyle,
          error && styles.error,
          isDarkMode && ApplicationStyles.whiteText,
        ]}
        accessibilityRole={error ? 'alert' : undefined}
      >
        {props.message}
      </Line>
    </View>
  );
};

const styles = StyleSheet.create({
  box: deviceConfig.isIOS ? {marginTop: 10, paddingHorizontal: 16} : {marginTop: 8},
  message: {
    ...Fonts.type.base14,
    ...(deviceConfig.isIOS ? {textAlign: 'left', color: Colors.black54} : {color: Colors.grey87}),
  },
  error: {color: Colors.darkRed},
});
