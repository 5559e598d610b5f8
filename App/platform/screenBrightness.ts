import * as Brightness from 'expo-brightness';
import {Platform} from 'react-native';

const raise = async () => {
  // Android can't always tell it, and gives it back by itself.
  const own = Platform.OS === 'android' ? 0 : await Brightness.getBrightnessAsync();
  await Brightness.setBrightnessAsync(1);
  return own;
};

/** Android itself knows what the user wants, and may change it with the light. */
const restore = (own: number) =>
  Platform.OS === 'android'
    ? Brightness.restoreSystemBrightnessAsync()
    : Brightness.setBrightnessAsync(own);

/** Lets others read what is on the screen, such as a code. Returns what gives the user's own brightness back. */
export const raiseBrightness = () => {
  const raised = raise();
  // Where it fails, a darker screen has to do.
  raised.catch(() => undefined);
  return () => void raised.then(restore).catch(() => undefined);
};
