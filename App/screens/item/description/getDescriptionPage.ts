import {webViewHeaders} from 'App/config/AppConfig';
import type {WebPageProps} from 'App/platform/WebPage';

/** What the site tells of an item. */
export const getDescriptionPage = (
  uri: string,
  _itemSid: number | undefined,
  _scheme: 'dark' | 'light',
): WebPageProps['source'] => ({uri, headers: webViewHeaders});
