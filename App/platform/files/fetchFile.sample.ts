import {Platform} from 'react-native';
import type {fetchFile as fetchFromServer} from './fetchFile';

/**
 * Returns a URL that `fetch` can read. In an Android release build, it can't read bundled files, so
 * this copies them first.
 */
const unpack = async (address: string): Promise<string> => {
  const [, packed] = /^res:\/(.+)/.exec(address) ?? [];
  if (Platform.OS === 'android' && packed) {
    const {Asset} = await import('expo-asset');
    const {localUri} = await Asset.fromURI(`file:///android_res/${packed}`).downloadAsync();
    return localUri ?? address;
  }
  return address;
};

/** Returns the sample shop's documents, because it has no site that could create them. */
export const fetchFile: typeof fetchFromServer = async ({address}) => {
  const {getDocument} = await import('App/fixtures/shop/documents');
  const urlOrBytes = getDocument(address);
  return typeof urlOrBytes === 'string'
    ? fetch(await unpack(urlOrBytes))
    : new Response(urlOrBytes);
};
