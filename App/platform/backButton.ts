import {BackHandler} from 'react-native';

/** The system's way back: Android's button, a browser's own. */
export const backButton = {
  /** The latest listener takes the press. */
  follow: (listener: () => void): (() => void) => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      listener();
      return true;
    });
    return () => subscription.remove();
  },
};
