import {webViewHeaders} from 'App/config/AppConfig';
import type {WebPageProps} from 'App/platform/WebPage';

type SitePageRequest = {address: string; method?: string; isDarkMode: boolean};

export const getSitePageSource = ({address, method}: SitePageRequest): WebPageProps['source'] => ({
  uri: address,
  method,
  headers: webViewHeaders,
});
