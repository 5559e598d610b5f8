import {totalMemory} from './device';

/** Bytes; -2 where the device doesn't tell. */
export const getTotalMemory = (): number => totalMemory ?? -2;
