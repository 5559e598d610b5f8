/*
 * Builds the addresses of the wholesale page and its terms, both for the mobile version and with
 * the app's colour mode.
 */
import type {RouteParams} from 'App/navigation/routes';

type WholesalePage = {serverUrl: string; sid?: number | string; isDarkMode: boolean};

/**
 * Without a `sid`, its slash is dropped too, so the path ends in `/opt-product/`.
 */
export const getWholesalePage = ({serverUrl, sid, isDarkMode}: WholesalePage) =>
  `${serverUrl}/opt-product/${sid ? `${encodeURIComponent(sid)}/` : ''}?version=mobile&force-theme=${isDarkMode ? 'dark' : 'light'}`;

export const getWholesaleTerms = ({serverUrl, isDarkMode}: WholesalePage): RouteParams['Info'] => ({
  url: `${serverUrl}/opt/?version=mobile&force-theme=${isDarkMode ? 'dark' : 'light'}`,
  method: 'GET',
});
