import {deviceConfig} from 'App/config/deviceConfig';
import {Alert} from 'react-native';
import {pausePresses} from './pointing/strayPress';

export type DialogButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
  /** Makes the label bold on iOS, and focuses the button in browsers. */
  isPreferred?: boolean;
};

type DialogOptions = {
  /** Adds an "Отмена" button on iOS, where only buttons can close a dialog. */
  canCancel?: boolean;
  onDismiss?: () => void;
};

/**
 * Returns a callback that also ignores presses for a moment after an Android dialog has closed. The
 * dialog disappears at once, so the page underneath would get the second half of a double press.
 */
const withPressPause = (next?: () => void) =>
  deviceConfig.isIOS
    ? next
    : () => {
        pausePresses();
        next?.();
      };

/**
 * Shows a native dialog. On Android and in browsers, a press outside also closes the dialog. This
 * calls `onDismiss` instead of a button's `onPress`.
 */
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
    all.map(button => ({...button, onPress: withPressPause(button.onPress)})),
    {cancelable: true, onDismiss: withPressPause(onDismiss)},
  );
};
