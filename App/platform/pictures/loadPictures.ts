import type {PictureSource} from './Picture';

/** Loads packaged pictures ahead, where they aren't on the device. */
export const loadPictures = (_sources: PictureSource[]): void => undefined;
