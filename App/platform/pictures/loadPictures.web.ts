import type {PictureSource} from './Picture';

/** Browsers keep an image in memory as long as something refers to it. */
const loadedImages: HTMLImageElement[] = [];

/** Loads bundled images in advance, so that they can be shown without a connection. */
export const loadPictures = (sources: PictureSource[]): void => {
  for (const source of sources) {
    const image = new Image();
    image.src = (source as {uri: string}).uri;
    loadedImages.push(image);
  }
};
