import {Alert} from 'react-native';

export type DialogButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
  /** iOS draws it bold. */
  isPreferred?: boolean;
};

/** Shows the system's own dialog. Android and browsers also close it on a press outside, which runs no button but `onDismiss`. */
export const showDialog = (
  title: string,
  message: string,
  buttons?: DialogButton[],
  onDismiss?: () => void,
): void => Alert.alert(title, message, buttons, {cancelable: true, onDismiss});
