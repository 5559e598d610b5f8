import {deviceConfig} from 'App/config/deviceConfig';
import {Alert} from 'react-native';
import {pausePresses} from './pointing/strayPress';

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

/** Android's dialogs are gone at once, and what lies below would take the second half of a double press. */
const closing = (next?: () => void) =>
  deviceConfig.isIOS
    ? next
    : () => {
        pausePresses();
        next?.();
      };

/** Shows the system's own dialog. Android and browsers also close it on a press outside, which runs no button but `onDismiss`. */
export const getDialogAction = (
  title: string,
  message: string,
  buttons: DialogButton[],
  {canCancel, onDismiss}: DialogOptions = {},
): void => {
  const all: DialogButton[] =
    canCancel && deviceConfig.isIOS ? [...buttons, {text: 'Отмена', style: 'cancel'}] : buttons;
  Alert.alert(
    title,
    message,
    all.map(button => ({...button, onPress: closing(button.onPress)})),
    {cancelable: true, onDismiss: closing(onDismiss)},
  );
};
