import {webViewHeaders} from 'App/config/AppConfig';
import type {WebPageProps} from 'App/platform/WebPage';

type SitePageRequest = {address: string; method?: string; isDarkMode: boolean};

/** Returns the source of the web view for an address. */
export const getSitePage = ({address, method}: SitePageRequest): WebPageProps['source'] => ({
  uri: address,
  method,
  headers: webViewHeaders,
});
