import type {PropsWithChildren} from 'react';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type ControlLabelProps = PropsWithChildren<{
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/**
 * Text next to a switch or radio button. Pressing the text also toggles the control. Screen readers
 * and the keyboard skip the text and use the control itself.
 */
export const ControlLabel = (props: ControlLabelProps) => (
  <TouchableOpacity {...props} accessible={false} focusable={false} />
);
