import {Linking} from 'react-native';

/** Hands a link to whatever takes it: an app, or the browser. Rejects where nothing does. */
export const openLink = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};
