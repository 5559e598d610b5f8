import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {type AnimatedKeyboardInfo, useAnimatedKeyboard} from 'react-native-reanimated';

const useNoKeyboard = (): Partial<AnimatedKeyboardInfo> => Constants.object;

/** Follows the keyboard on the UI thread. Only iOS needs it: elsewhere the fields are missing. */
export const useAppAnimatedKeyboard: () => Partial<AnimatedKeyboardInfo> = deviceConfig.isIOS
  ? useAnimatedKeyboard
  : useNoKeyboard;
