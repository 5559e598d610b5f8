import {BackHandler} from 'react-native';

/** The system's back button: Android's own, or the one of the browser. */
export const backButton = {
  /**
   * Adds a listener and returns a function that removes it. The latest listener that returns `true`
   * handles the press.
   */
  subscribe: (listener: () => boolean): (() => void) => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
