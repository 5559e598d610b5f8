import {isWebPage} from 'App/helpers/navigation/links';
import {openOutside} from 'App/platform/openOutside';

/** Whether a page may lead there: what isn't a web page belongs to another app, such as a messenger. */
export const shouldLoadInWebView = ({url}: {url: string}): boolean => {
  const isPage = isWebPage(url);
  if (!isPage) {
    openOutside(url);
  }
  return isPage;
};
