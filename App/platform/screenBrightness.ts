import * as Brightness from 'expo-brightness';
import {Platform} from 'react-native';

const raise = async () => {
  if (Platform.OS === 'android') {
    await Brightness.setBrightnessAsync(1);
    // Let Android restore the user's setting, which may adapt to the light. Some phones can't
    // report the old brightness.
    return Brightness.restoreSystemBrightnessAsync;
  }
  const userBrightness = await Brightness.getBrightnessAsync();
  await Brightness.setBrightnessAsync(1);
  return () => Brightness.setBrightnessAsync(userBrightness);
};

/**
 * Sets the screen to full brightness, so that others can read a code on it. Returns a function that
 * restores the user's brightness.
 */
export const raiseBrightness = () => {
  const raised = raise();
  // Ignore errors, because the screen then only stays darker.
  raised.catch(() => undefined);
  return () => void raised.then(restore => restore()).catch(() => undefined);
};
