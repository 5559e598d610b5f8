import * as Brightness from 'expo-brightness';
import {Platform} from 'react-native';

const raise = async () => {
  if (Platform.OS === 'android') {
    await Brightness.setBrightnessAsync(1);
    // Android knows what the user wants, and may change it with the light, but some phones can't tell it.
    return Brightness.restoreSystemBrightnessAsync;
  }
  const own = await Brightness.getBrightnessAsync();
  await Brightness.setBrightnessAsync(1);
  return () => Brightness.setBrightnessAsync(own);
};

/** Lets others read what is on the screen, such as a code. Returns what gives the user's own brightness back. */
export const raiseBrightness = () => {
  const raised = raise();
  // Where it fails, a darker screen has to do.
  raised.catch(() => undefined);
  return () => void raised.then(restore => restore()).catch(() => undefined);
};
