import type {Position} from './location';

/** `expo-location` asks only Google's services, which Huawei's phones lack. The map library asks the phone itself. */
export const getDevicePosition = async (signal: AbortSignal) => {
  const {hasServicesEnabledAsync} = await import('expo-location');
  if (!(await hasServicesEnabledAsync())) {
    throw new Error('Location is switched off');
  }
  const {LocationManager} = await import('@maplibre/maplibre-react-native');
  return new Promise<Position>(resolve => {
    if (signal.aborted) {
      return;
    }
    let isNew = false;
    const take = (position: Position) => isNew && resolve(position);
    // It begins with what it found the last time, perhaps days ago.
    LocationManager.addListener(take);
    isNew = true;
    signal.addEventListener('abort', () => LocationManager.removeListener(take));
  });
};
