import {apiUrls} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {toText} from 'App/helpers/server/coerce';

const {domainName, domainNameMobile, baseName} = Constants;

/** Converts a link of the website to an absolute one. */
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

/**
 * Converts a link of the website to an absolute one. Unlike `processLink`, also accepts links with
 * other schemes, such as "tel:", and returns them unchanged.
 */
export const toAbsoluteLink = (link?: string | null): string =>
  /^[a-z][a-z\d+.-]*:/i.test(toText(link)) ? toText(link) : processLink(link);

/**
 * Whether the address is a web page. All other addresses belong to apps, such as a bank's app or a
 * messenger.
 */
export const isWebPage = (address: string): boolean => /^(https?|about|data|blob):/i.test(address);

/**
 * Returns the host of an address. Returns an empty string if there is a backslash before the query:
 * browsers read it as a slash and iOS doesn't, so they would open different hosts.
 */
export const getHost = (address: string): string => {
  try {
    return /^[^?#]*\\/.test(address) ? '' : new URL(address).hostname;
  } catch {
    return '';
  }
};

const isOnSite = (address: string): boolean => `.${getHost(address)}`.endsWith(`.${baseName}`);

/**
 * Whether the link leads to the website itself. Of the links that come from outside, only these
 * open in the app.
 */
export const isValidZVUrl = (link: unknown): boolean =>
  typeof link === 'string' &&
  // Add the scheme if the link has none, as in "www.example.com" or "//example.com".
  isOnSite(link.replace(/^(?![a-z][a-z\d+.-]*:\/\/)(\/\/)?/i, 'https://'));

/**
 * Whether the link is for another app, such as the phone or a messenger. Links to the website
 * aren't, even if they begin with this app's own scheme.
 */
export const isForOtherApp = (link: string): boolean => {
  const address = toAbsoluteLink(link);
  return !isWebPage(address) && !isOnSite(address);
};

/**
 * Whether requests to the address may contain the app's headers and cookies. This applies only to
 * the website and the test server.
 */
export const isOwnUrl = (address: string): boolean =>
  /^https?:\/\//i.test(address) &&
  (isValidZVUrl(address) || getHost(address) === getHost(apiUrls.webSiteUrl));

export const removeDomainName = (url?: string | null): string =>
  toText(url).split(`${domainName}/`)[1] || toText(url);

/**
 * Returns the parameters that tell the website's statistics that a link was opened or shared in the
 * app.
 */
export const getUtmLink = (campaign: string): string =>
  `utm_source=${deviceConfig.isIOS ? 'ios' : 'android'}&utm_medium=mobile_apps&utm_campaign=${campaign}`;

/**
 * Adds the parameters of `getUtmLink` to a link, in front of its anchor. Returns links to other
 * apps unchanged.
 */
export const addUtm = (link: string, campaign: string): string => {
  if (isForOtherApp(link)) {
    return link;
  }
  const [address = '', ...anchor] = link.split('#');
  const addressWithUtm = `${address}${address.includes('?') ? '&' : '?'}${getUtmLink(campaign)}`;
  return [addressWithUtm, ...anchor].join('#');
};

/** "/catalog/toys/?sort=price" → "catalog/toys" */
export const getClearSlug = (slug?: string | null): string =>
  toText(slug)
    .replace(/^\/+|\/+$/g, '')
    .split('/?')[0] ?? '';

/** Adds a parameter without encoding it. */
export const setUrl = (url: string, key: string, value: string | number): string =>
  `${url}${url.includes('?') ? '&' : '?'}${key}=${value}`;

/** Returns the text after a key such as "token=", up to the next parameter. */
export const getUrlParam = (url?: string | null, key?: string | null): string =>
  (key && toText(url).split(key)[1]?.split('&')[0]) || '';

/** Returns relative addresses unchanged. */
export const cutUrlParam = (address: string, name: string): string => {
  try {
    const url = new URL(address);
    url.searchParams.delete(name);
    return url.toString();
  } catch {
    return address;
  }
};

/** Removes the first slash. */
export const removeSplash = (text?: string | null): string => toText(text).replace('/', '');

/** Encodes the characters that an address can't contain. Doesn't encode anything twice. */
export const encodeUrl = (link: string): string =>
  encodeURI(link).replace(/%25(?=[\da-f]{2})/gi, '%');
