import {Linking} from 'react-native';
import type {openLink as openNatively} from './openLink';

export const openLink: typeof openNatively = async url => {
  if (!/^https?:/i.test(url)) {
    await Linking.openURL(url);
    return;
  }
  // The tab gets its address at once: where an Android app takes over the link, no empty tab is left.
  const tab = window.open(url);
  if (tab) {
    // With `opener` it could lead the app itself to another page. "noopener" would hide whether the tab was refused.
    tab.opener = null;
    return;
  }
  const {offerBlockedTab} = await import('./externalTab.web');
  offerBlockedTab(() => openLink(url));
};
