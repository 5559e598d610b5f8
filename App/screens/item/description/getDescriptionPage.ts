import {webViewHeaders} from 'App/config/AppConfig';
import type {WebPageProps} from 'App/platform/WebPage';

type DescriptionRequest = {serverUrl: string; itemSid?: number; isDarkMode: boolean};

export const getDescriptionPage = ({
  serverUrl,
  itemSid,
  isDarkMode,
}: DescriptionRequest): WebPageProps['source'] => ({
  uri: `${serverUrl}/product-description/${itemSid}/?force-theme=${isDarkMode ? 'dark' : 'light'}`,
  headers: webViewHeaders,
});
