import {Platform} from 'react-native';
import type {fetchFile as fetchFromServer} from './fetchFile';

/** `fetch` can't read a file that is packed into a release for Android: it is copied out first. */
const unpack = async (address: string): Promise<string> => {
  const [, packed] = /^res:\/(.+)/.exec(address) ?? [];
  if (Platform.OS === 'android' && packed) {
    const {Asset} = await import('expo-asset');
    const {localUri} = await Asset.fromURI(`file:///android_res/${packed}`).downloadAsync();
    return localUri ?? address;
  }
  return address;
};

/** The sample shop has no site that would write its documents. */
export const fetchFile: typeof fetchFromServer = async ({address}) => {
  const {getDocument} = await import('App/fixtures/shop/documents');
  const paper = getDocument(address);
  return typeof paper === 'string' ? fetch(await unpack(paper)) : new Response(paper);
};
