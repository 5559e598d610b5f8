import type {Position} from './location';

/** Only Android has a second way to determine the position. */
export const getDevicePosition = (_signal: AbortSignal): Promise<Position> => Promise.reject();
