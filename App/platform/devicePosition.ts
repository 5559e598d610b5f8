import type {Position} from './location';

/** Elsewhere there is nobody else to ask. */
export const getDevicePosition = (_signal: AbortSignal): Promise<Position> => Promise.reject();
