import type {RouteParams} from 'App/navigation/routes';

type WholesalePage = {serverUrl: string; sid?: number | string; isDarkMode: boolean};

/** Returns the URL of the website's page with the wholesale prices of an item. */
export const getWholesalePage = ({serverUrl, sid, isDarkMode}: WholesalePage) =>
  `${serverUrl}/opt-product/${sid ? `${encodeURIComponent(sid)}/` : ''}?version=mobile&force-theme=${isDarkMode ? 'dark' : 'light'}`;

/** Returns the params of the page that explains the wholesale prices. */
export const getWholesaleTerms = ({serverUrl, isDarkMode}: WholesalePage): RouteParams['Info'] => ({
  url: `${serverUrl}/opt/?version=mobile&force-theme=${isDarkMode ? 'dark' : 'light'}`,
  method: 'GET',
});
