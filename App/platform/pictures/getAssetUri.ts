import {Image, type ImageRequireSource} from 'react-native';

/** What `require` gives for a file: in browsers `{uri}`, for videos the path alone; on phones a number to find it by. */
export type AssetFile = ImageRequireSource | {uri: string} | string;

const resolve = (file: AssetFile): string => {
  if (typeof file === 'number') {
    return Image.resolveAssetSource(file).uri;
  }
  const path = typeof file === 'string' ? file : file.uri;
  return `${globalThis.location?.origin ?? ''}${path}`;
};

/**
 * The address of a file that comes with the app, for what takes nothing else. In a release for Android that is only the
 * file's name, which nobody but the system understands: there photos lie in "drawable", vector pictures in "raw".
 */
export const getAssetUri = (file: AssetFile, folder?: 'drawable' | 'raw'): string => {
  const address = resolve(file);
  return folder && /^\w+$/.test(address) ? `res:/${folder}/${address}` : address;
};
