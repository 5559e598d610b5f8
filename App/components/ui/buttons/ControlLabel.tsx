import type {PropsWithChildren} from 'react';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type ControlLabelProps = PropsWithChildren<{
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** The words beside a switch or a radio button press it, too. Screen readers and keyboards find the control itself. */
export const ControlLabel = (props: ControlLabelProps) => (
  <TouchableOpacity {...props} accessible={false} focusable={false} />
);
