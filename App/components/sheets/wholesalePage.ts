import type {RouteParams} from 'App/navigation/routes';

type WholesalePage = {serverUrl: string; sid?: number | string; isDarkMode: boolean};

/** Where the site tells what an item costs at wholesale. */
export const getWholesalePage = ({serverUrl, sid, isDarkMode}: WholesalePage) =>
  `${serverUrl}/opt-product/${sid ? `${encodeURIComponent(sid)}/` : ''}?version=mobile&force-theme=${isDarkMode ? 'dark' : 'light'}`;

/** Where the site explains its wholesale prices. */
export const getWholesaleTerms = ({serverUrl, isDarkMode}: WholesalePage): RouteParams['Info'] => ({
  url: `${serverUrl}/opt/?version=mobile&force-theme=${isDarkMode ? 'dark' : 'light'}`,
  method: 'GET',
});
