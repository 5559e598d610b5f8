import type {FormFile} from './formFile';

/**
 * Adds a file extension if there is none, as for photos from a browser's camera. Servers use it to
 * recognise the type.
 */
const withEnding = (name: string, type: string) =>
  name.includes('.') ? name : `${name}.${type.split('/').at(-1)}`;

export const readFormFile = async ({uri, name, type}: FormFile): Promise<Blob> =>
  new File([await (await fetch(uri)).blob()], withEnding(name, type), {type});
