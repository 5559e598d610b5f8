import {deviceStorage} from 'App/platform/deviceStorage';

const KEY = 'crashes';

/** Number of crashes since the app last ran without problems. */
export const getCrashCount = async (): Promise<number> =>
  Number(await deviceStorage.getItem(KEY).catch(() => null)) || 0;

export const countCrash = async (): Promise<void> =>
  deviceStorage.setItem(KEY, String((await getCrashCount()) + 1)).catch(() => undefined);

export const resetCrashCount = (): Promise<void> =>
  deviceStorage.removeItem(KEY).catch(() => undefined);
