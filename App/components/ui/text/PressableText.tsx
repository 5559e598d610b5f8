import {Platform, type TextProps, TouchableOpacity} from 'react-native';
import {FText} from './FText';

/** A text that is pressed as a whole. What is pressed within another text is an `FText`. */
export const PressableText = ({onPress, accessibilityRole, ...props}: TextProps) => {
  const button = {onPress, accessibilityRole};
  // VoiceOver presses a text where it lay before the page was scrolled, and a button where it lies.
  return Platform.OS === 'ios' && onPress ? (
    <TouchableOpacity {...button}>
      <FText {...props} />
    </TouchableOpacity>
  ) : (
    <FText {...props} {...button} />
  );
};
