import type {PictureSource} from './Picture';

/**
 * Does nothing on phones, where bundled images are already on the device. In browsers, loads them
 * in advance.
 */
export const loadPictures = (_sources: PictureSource[]): void => undefined;
