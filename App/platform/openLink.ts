import {Linking} from 'react-native';

/** Opens a link in another app or in the browser. Rejects if nothing can open it. */
export const openLink = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};
