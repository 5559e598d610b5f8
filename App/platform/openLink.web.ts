import {Linking} from 'react-native';
import type {openLink as openNatively} from './openLink';

export const openLink: typeof openNatively = async url => {
  if (!/^https?:/i.test(url)) {
    await Linking.openURL(url);
    return;
  }
  // With its address at once: where an app takes that on Android, no empty tab is left.
  const tab = window.open(url);
  if (tab) {
    // It could lead the app itself to another page.
    tab.opener = null;
    return;
  }
  const {offerTab} = await import('./foreignTab.web');
  offerTab(() => openLink(url));
};
