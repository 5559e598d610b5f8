import type {OfferType} from 'App/api/records/catalog';
import {webViewHeaders} from 'App/config/AppConfig';
import {setUrl} from 'App/helpers/navigation/links';
import type {WebPageProps} from 'App/platform/WebPage';

/**
 * Returns the source of the website's page about one kind of promotions, in the app's colour
 * scheme.
 */
export const getOfferPage = (
  {url = ''}: OfferType,
  scheme: 'dark' | 'light',
): WebPageProps['source'] => ({
  uri: setUrl(url, 'force-theme', scheme),
  headers: webViewHeaders,
});
