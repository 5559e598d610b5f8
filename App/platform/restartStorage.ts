import AsyncStorage from '@react-native-async-storage/async-storage';

/** For the next run of the app. In a browser that is the same tab's: others run beside it. */
export const restartStorage: Pick<typeof AsyncStorage, 'getItem' | 'setItem' | 'removeItem'> =
  AsyncStorage;
