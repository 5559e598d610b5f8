import {Image, type ImageRequireSource} from 'react-native';

/** A browser gets a path, of videos just that; phones a number that the app's own files are found by. */
export type PackagedFile = ImageRequireSource | {uri: string} | string;

const resolve = (file: PackagedFile): string => {
  if (typeof file === 'number') {
    return Image.resolveAssetSource(file).uri;
  }
  const path = typeof file === 'string' ? file : file.uri;
  return `${globalThis.location?.origin ?? ''}${path}`;
};

/**
 * Of a file that comes with the app, for what takes nothing but addresses. A release for Android tells only its name,
 * which is no address to anybody but the system: there photos lie in "drawable", vector pictures in "raw".
 */
export const getPackagedAddress = (file: PackagedFile, folder?: 'drawable' | 'raw'): string => {
  const address = resolve(file);
  return folder && /^\w+$/.test(address) ? `res:/${folder}/${address}` : address;
};
