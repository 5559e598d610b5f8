import {Image, type ImageRequireSource} from 'react-native';

/**
 * Value that `require` returns for a file: a number on phones, `{uri}` in browsers, and only the
 * path for videos in browsers.
 */
export type AssetFile = ImageRequireSource | {uri: string} | string;

const resolve = (file: AssetFile): string => {
  if (typeof file === 'number') {
    return Image.resolveAssetSource(file).uri;
  }
  const path = typeof file === 'string' ? file : file.uri;
  return `${globalThis.location?.origin ?? ''}${path}`;
};

/**
 * Returns the URL of a bundled file, for code that accepts nothing else. In Android release builds,
 * the file has only a name that the OS understands, and `folder` says where it is: photos are in
 * "drawable", vector images in "raw".
 */
export const getAssetUri = (file: AssetFile, folder?: 'drawable' | 'raw'): string => {
  const address = resolve(file);
  return folder && /^\w+$/.test(address) ? `res:/${folder}/${address}` : address;
};
