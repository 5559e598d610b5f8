import {Linking} from 'react-native';
import type {openLink as openNatively} from './openLink';

/**
 * Opens a web page in a new tab, or another link in its app. If the browser blocks the tab, shows a
 * button that opens it.
 */
export const openLink: typeof openNatively = async url => {
  if (!/^https?:/i.test(url)) {
    await Linking.openURL(url);
    return;
  }
  // Pass the URL at once. Otherwise, an empty tab would remain if an Android app takes over the
  // link.
  const tab = window.open(url);
  if (tab) {
    // With `opener`, the new page could open another page in place of the app. Don't use
    // "noopener", which would hide whether the tab was blocked.
    tab.opener = null;
    return;
  }
  const {offerBlockedTab} = await import('./externalTab.web');
  offerBlockedTab(() => openLink(url));
};
