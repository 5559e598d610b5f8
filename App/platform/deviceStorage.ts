import AsyncStorage from '@react-native-async-storage/async-storage';

/** Persistent storage for strings. */
export const deviceStorage: Pick<typeof AsyncStorage, 'getItem' | 'setItem' | 'removeItem'> =
  AsyncStorage;
