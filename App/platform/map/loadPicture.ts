import {PICTURE_WIDTH, PICTURES} from './pictures';

/**
 * Browsers only: loads the image of a marker, in any format that the browser supports. Undefined if
 * this fails, for example because the image's server doesn't let other sites read it.
 */
export const loadPicture = async (name: string): Promise<ImageData | undefined> => {
  const own: {uri: string} | undefined = PICTURES[name as keyof typeof PICTURES];
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = own?.uri ?? name;
  try {
    await picture.decode();
  } catch {
    return;
  }
  const {naturalWidth, naturalHeight} = picture;
  const canvas = document.createElement('canvas');
  canvas.width = PICTURE_WIDTH;
  // SVG images may have no size.
  canvas.height = Math.round((PICTURE_WIDTH * naturalHeight) / naturalWidth) || PICTURE_WIDTH;
  const pen = canvas.getContext('2d');
  pen?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return pen?.getImageData(0, 0, canvas.width, canvas.height);
};
