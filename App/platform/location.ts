import {withTimeout} from 'es-toolkit/promise/withTimeout';
import {getDevicePosition} from './devicePosition';

export type Position = {coords: {latitude: number; longitude: number}};

const PATIENCE_MS = 10000;
/** A place found not so long ago will do where none can be found now, as in a cellar. */
const RECENT = {maxAge: 10 * 60 * 1000};

/** Asks where the device is, and for the permission first. Never rejects; "denied": the user keeps it to himself. */
export const requestPosition = async (): Promise<Position | 'denied' | 'unavailable'> => {
  const search = new AbortController();
  try {
    const location = await import('expo-location');
    if (!(await location.requestForegroundPermissionsAsync()).granted) {
      return 'denied';
    }
    const position = await withTimeout(
      () => location.getCurrentPositionAsync().catch(() => getDevicePosition(search.signal)),
      PATIENCE_MS,
    ).catch(() => location.getLastKnownPositionAsync(RECENT));
    return position ?? 'unavailable';
  } catch {
    return 'unavailable';
  } finally {
    search.abort();
  }
};
