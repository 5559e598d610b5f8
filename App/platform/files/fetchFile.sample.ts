import {Platform} from 'react-native';
import type {fetchFile as fetchFromServer} from './fetchFile';

/**
 * Copies a bundled file out of an Android release build, because `fetch` can't read it there.
 * Returns the URL of the copy.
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
  const paper = getDocument(address);
  return typeof paper === 'string' ? fetch(await unpack(paper)) : new Response(paper);
};
