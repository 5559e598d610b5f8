import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts that outlive the app's run. */
export const deviceStorage: Pick<typeof AsyncStorage, 'getItem' | 'setItem' | 'removeItem'> =
  AsyncStorage;
