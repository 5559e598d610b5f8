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
 * Returns the URL of a bundled file, for code that only accepts URLs. In Android release builds,
 * images are resources that have a name instead of a URL. `folder` is their resource folder:
 * "drawable" for photos, "raw" for vector images.
 */
export const getAssetUri = (file: AssetFile, folder?: 'drawable' | 'raw'): string => {
  const address = resolve(file);
  return folder && /^\w+$/.test(address) ? `res:/${folder}/${address}` : address;
};
