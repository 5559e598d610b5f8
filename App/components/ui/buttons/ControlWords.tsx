import type {PropsWithChildren} from 'react';
import {type StyleProp, TouchableOpacity, type ViewStyle} from 'react-native';

type ControlWordsProps = PropsWithChildren<{
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** The words beside a switch or a radio button press it, too. Screen readers and keyboards find the control itself. */
export const ControlWords = (props: ControlWordsProps) => (
  <TouchableOpacity {...props} accessible={false} focusable={false} />
);
