import {apiUrls} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {toText} from 'App/helpers/server/coerce';

const {domainName, domainNameMobile, baseName} = Constants;

/** Makes a link of the site absolute. */
export const processLink = (link?: string | null, isMobile = false): string => {
  const path = toText(link);
  const site = isMobile ? domainNameMobile : domainName;
  if (path.startsWith('//')) {
    return `https:${path}`;
  }
  if (path.startsWith('/')) {
    return `${site}${path}`;
  }
  return /^http/i.test(path) ? path : `${site}/${path}`;
};

/** For any link: what names its scheme stays as it is, the rest lies on the site. */
export const toAbsoluteLink = (link?: string | null): string =>
  /^[a-z][a-z\d+.-]*:/i.test(toText(link)) ? toText(link) : processLink(link);

/** What isn't a web page belongs to another app, such as a bank's or a messenger. */
export const isWebPage = (address: string): boolean => /^(https?|about|data|blob):/i.test(address);

/** None where browsers and iPhones would go to different ones: only the first take a backslash for a slash. */
export const getHost = (address: string): string => {
  try {
    return /^[^?#]*\\/.test(address) ? '' : new URL(address).hostname;
  } catch {
    return '';
  }
};

const isOnSite = (address: string): boolean => `.${getHost(address)}`.endsWith(`.${baseName}`);

/** Whether a link leads to the site itself: the only links from outside that open inside the app. */
export const isValidZVUrl = (link: unknown): boolean =>
  typeof link === 'string' &&
  isOnSite(link.replace(/^(?![a-z][a-z\d+.-]*:\/\/)(\/\/)?/i, 'https://'));

/** Whether a link is for the phone, a messenger or the like. One that names the site never is, in any scheme. */
export const isForOtherApp = (link: string): boolean => {
  const address = toAbsoluteLink(link);
  return !isWebPage(address) && !isOnSite(address);
};

/** Whether requests to an address may carry the app's headers and cookies: the site's, or the test server's. */
export const isOwnUrl = (address: string): boolean =>
  /^https?:\/\//i.test(address) &&
  (isValidZVUrl(address) || getHost(address) === getHost(apiUrls.webSiteUrl));

export const removeDomainName = (url?: string | null): string =>
  toText(url).split(`${domainName}/`)[1] || toText(url);

/** Tells the site's statistics that a link was opened or shared from the app. */
export const getUtmLink = (campaign: string): string =>
  `utm_source=${deviceConfig.isIOS ? 'ios' : 'android'}&utm_medium=mobile_apps&utm_campaign=${campaign}`;

/** The same for a link that may have parameters or name a place on its page. One for another app stays as it is. */
export const addUtm = (link: string, campaign: string): string => {
  if (isForOtherApp(link)) {
    return link;
  }
  const [address = '', ...place] = link.split('#');
  const marked = `${address}${address.includes('?') ? '&' : '?'}${getUtmLink(campaign)}`;
  return [marked, ...place].join('#');
};

/** "/catalog/toys/?sort=price" → "catalog/toys" */
export const getClearSlug = (slug?: string | null): string =>
  toText(slug)
    .replace(/^\/+|\/+$/g, '')
    .split('/?')[0] ?? '';

/** Adds a parameter as it is, without encoding it. */
export const setUrl = (url: string, key: string, value: string | number): string =>
  `${url}${url.includes('?') ? '&' : '?'}${key}=${value}`;

/** The text after a key such as "token=", up to the next parameter. */
export const getUrlParam = (url?: string | null, key?: string | null): string =>
  (key && toText(url).split(key)[1]?.split('&')[0]) || '';

/** Takes a parameter out of an absolute address; any other text stays as it is. */
export const cutUrlParam = (address: string, name: string): string => {
  try {
    const url = new URL(address);
    url.searchParams.delete(name);
    return url.toString();
  } catch {
    return address;
  }
};

export const removeSplash = (text?: string | null): string => toText(text).replace('/', '');

/** Encodes what an address can't hold as it stands, and leaves alone what is encoded already. */
export const encodeUrl = (link: string): string =>
  encodeURI(link).replace(/%25(?=[\da-f]{2})/gi, '%');
