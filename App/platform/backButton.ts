import {BackHandler} from 'react-native';

/** The system's way back: Android's button, a browser's own. */
export const backButton = {
  /** The latest listener that answers `true` takes the press. */
  follow: (listener: () => boolean): (() => void) => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
