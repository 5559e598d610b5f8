import {withTimeout} from 'es-toolkit/promise/withTimeout';
import {getDevicePosition} from './devicePosition';

export type Position = {coords: {latitude: number; longitude: number}};

const TIMEOUT_MS = 10000;
/**
 * If the position can't be determined, for example in a cellar, one from the last 10 minutes is
 * good enough.
 */
const RECENT_POSITION = {maxAge: 10 * 60 * 1000};

/** Also requests the location permission. Never rejects. */
export const requestPosition = async (): Promise<Position | 'denied' | 'unavailable'> => {
  const search = new AbortController();
  try {
    const location = await import('expo-location');
    if (!(await location.requestForegroundPermissionsAsync()).granted) {
      return 'denied';
    }
    // `expo-location` fails on Android phones without Google services, so `getDevicePosition` asks
    // the phone itself. If both fail or take too long, use the last known position.
    const position = await withTimeout(
      () => location.getCurrentPositionAsync().catch(() => getDevicePosition(search.signal)),
      TIMEOUT_MS,
    ).catch(() => location.getLastKnownPositionAsync(RECENT_POSITION));
    return position ?? 'unavailable';
  } catch {
    return 'unavailable';
  } finally {
    search.abort();
  }
};
