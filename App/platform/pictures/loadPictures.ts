import type {PictureSource} from './Picture';

/** Loads bundled images in advance. On phones, they are already on the device. */
export const loadPictures = (_sources: PictureSource[]): void => undefined;
