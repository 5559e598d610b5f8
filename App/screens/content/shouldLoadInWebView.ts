import {isWebPage} from 'App/helpers/navigation/links';
import {openOutside} from 'App/platform/openOutside';

/**
 * Whether a web view may load the address. Other links, for example to a messenger, open in their
 * apps.
 */
export const shouldLoadInWebView = ({url}: {url: string}): boolean => {
  const isPage = isWebPage(url);
  if (!isPage) {
    openOutside(url);
  }
  return isPage;
};
