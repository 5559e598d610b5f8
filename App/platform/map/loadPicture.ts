import {PICTURE_WIDTH, PICTURES} from './pictures';

/** Browsers only: a marker's picture, of any kind that they know, if its server lets other sites read it. */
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
  // A vector picture may have no size of its own.
  canvas.height = Math.round((PICTURE_WIDTH * naturalHeight) / naturalWidth) || PICTURE_WIDTH;
  const pen = canvas.getContext('2d');
  pen?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return pen?.getImageData(0, 0, canvas.width, canvas.height);
};
