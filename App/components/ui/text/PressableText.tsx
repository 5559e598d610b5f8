import {Platform, type TextProps, TouchableOpacity} from 'react-native';
import {FText} from './FText';

/** Text that is a button as a whole. For a link inside another text, use `FText`. */
export const PressableText = ({onPress, accessibilityRole, ...props}: TextProps) => {
  const button = {onPress, accessibilityRole};
  // Use a button on iOS. After scrolling, VoiceOver presses a text at its old position, but a
  // button at its current one.
  return Platform.OS === 'ios' && onPress ? (
    <TouchableOpacity {...button}>
      <FText {...props} />
    </TouchableOpacity>
  ) : (
    <FText {...props} {...button} />
  );
};
