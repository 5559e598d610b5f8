import type {Position} from './location';

/**
 * Gets the position from the map library, which asks the phone itself. `expo-location` only asks
 * Google's services, which Huawei phones lack.
 */
export const getDevicePosition = async (signal: AbortSignal) => {
  const {hasServicesEnabledAsync} = await import('expo-location');
  if (!(await hasServicesEnabledAsync())) {
    throw new Error('Location is switched off');
  }
  const {LocationManager} = await import('@maplibre/maplibre-react-native');
  return new Promise<Position>(resolve => {
    if (signal.aborted) {
      // The caller no longer waits, so the promise can stay pending.
      return;
    }
    let isNew = false;
    const listener = (position: Position) => isNew && resolve(position);
    // Ignore the position that `addListener` reports at once. It is the last known one, which may
    // be days old.
    LocationManager.addListener(listener);
    isNew = true;
    signal.addEventListener('abort', () => LocationManager.removeListener(listener));
  });
};
