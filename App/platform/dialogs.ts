import {deviceConfig} from 'App/config/deviceConfig';
import {Alert} from 'react-native';

export type DialogButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
  /** iOS draws it bold. */
  isPreferred?: boolean;
};

type DialogOptions = {
  /** Adds "Отмена" on iOS, which has no way out of a dialog but its buttons. */
  canCancel?: boolean;
  onDismiss?: () => void;
};

/** Shows the system's own dialog. Android and browsers also close it on a press outside, which runs no button but `onDismiss`. */
export const getDialogAction = (
  title: string,
  message: string,
  buttons: DialogButton[],
  {canCancel, onDismiss}: DialogOptions = {},
): void =>
  Alert.alert(
    title,
    message,
    canCancel && deviceConfig.isIOS ? [...buttons, {text: 'Отмена', style: 'cancel'}] : buttons,
    {cancelable: true, onDismiss},
  );
