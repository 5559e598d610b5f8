import type {Position} from './location';

/** Always rejects, because only Android has a fallback for `expo-location`. */
export const getDevicePosition = (_signal: AbortSignal): Promise<Position> => Promise.reject();
