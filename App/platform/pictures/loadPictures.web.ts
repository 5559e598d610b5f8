import type {PictureSource} from './Picture';

/** A browser has a picture at hand for as long as something holds it. */
const held: HTMLImageElement[] = [];

/** Loads packaged pictures ahead, for when nothing can be loaded any more. */
export const loadPictures = (sources: PictureSource[]): void => {
  for (const source of sources) {
    const image = new Image();
    image.src = (source as {uri: string}).uri;
    held.push(image);
  }
};
