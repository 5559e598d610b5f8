import AsyncStorage from '@react-native-async-storage/async-storage';

const KEY = 'crashes';

/** How often the app has crashed since it last ran well. */
export const getCrashCount = async (): Promise<number> =>
  Number(await AsyncStorage.getItem(KEY).catch(() => null)) || 0;

export const countCrash = async (): Promise<void> =>
  AsyncStorage.setItem(KEY, String((await getCrashCount()) + 1)).catch(() => undefined);

export const forgetCrashes = (): Promise<void> =>
  AsyncStorage.removeItem(KEY).catch(() => undefined);
