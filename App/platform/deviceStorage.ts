import AsyncStorage from '@react-native-async-storage/async-storage';

export const deviceStorage: Pick<typeof AsyncStorage, 'getItem' | 'setItem' | 'removeItem'> =
  AsyncStorage;
