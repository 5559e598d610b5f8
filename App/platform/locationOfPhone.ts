import type {Position} from './location';

/** Elsewhere there is nobody else to ask. */
export const askPhone = (_signal: AbortSignal): Promise<Position> => Promise.reject();
