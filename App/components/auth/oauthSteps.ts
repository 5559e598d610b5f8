import {AppConfig, apiUrls} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {TimeDelay} from 'App/config/TimeDelay';
import {getHost, getUrlParam, isOwnUrl, isValidZVUrl} from 'App/helpers/navigation/links';

/** Next step of the sign-in, according to the URL that a provider has redirected to. */
export type OAuthStep =
  /** The provider has returned an access token for the user's profile. */
  | {type: 'identify'; token: string; userUid: string; email: string}
  /** The website has identified the user, so the app can sign in after `delay` milliseconds. */
  | {type: 'enter'; delay?: number}
  /** The website has opened a session. Its id is in the cookies of the page. */
  | {type: 'read session'}
  | {type: 'give up'};

const {domainName, domainNameMobile, domainNameTestben} = Constants;
const ROOTS = [`${domainName}/`, `${domainNameMobile}/`];

/**
 * Whether the provider has redirected to one of the marketplace's three return pages with an
 * authorization code. Each return page is recognised by its site and by another part of the URL.
 */
const isReturnPage = (address: string) => {
  if (!address.includes('code=')) {
    return false;
  }
  const isAt = (site: string) => getHost(address) === getHost(site);
  const isWebsitePage = isValidZVUrl(address) && address.includes('nonce=');
  const isSberPage = isAt(domainNameTestben) && address.includes('sberid');
  const isMTSPage = isAt(apiUrls.webSiteUrl) && address.includes(settings.mtsAuthHost);
  return isWebsitePage || isSberPage || isMTSPage;
};

/**
 * Returns the next step for a visited URL, or undefined if the sign-in continues on the page. The
 * first matching rule applies. Accepts tokens and sessions only from the marketplace's own pages.
 */
export const getOAuthStep = (
  clientId: string,
  address: string,
  {isLoading = false} = {},
): OAuthStep | undefined => {
  const isOwn = isOwnUrl(address);
  const isMTS = clientId === 'mts';
  // If MTS ID redirects to the website's own sign-up page, leave that page and continue in the app.
  if (isOwn && isMTS && address.includes('oauth-registration')) {
    return {type: 'enter'};
  }
  if (isOwn && address.includes('access_token=')) {
    return {
      type: 'identify',
      token: getUrlParam(address, 'access_token='),
      userUid: getUrlParam(address, 'x_mailru_vid='),
      email: getUrlParam(address, 'email='),
    };
  }
  if (address.includes('error=access_denied') || address === `${domainName}/auth/`) {
    return {type: 'give up'};
  }
  // The sign-in ends on the website's home page, except with MTS.
  if (ROOTS.includes(address)) {
    return isMTS ? undefined : {type: 'enter'};
  }
  // The sign-in may also end on this page. Continue one second after the page has loaded.
  if (address.includes('auth/passport')) {
    return isLoading ? undefined : {type: 'enter', delay: TimeDelay.delay1000};
  }
  return isReturnPage(address) ? {type: 'read session'} : undefined;
};

/**
 * Returns the session id from a page's cookies. Ignores pages of other sites, because they could
 * sign the user in to another account.
 */
export const findSession = (cookies: string, address: string): string | undefined => {
  const start = `${AppConfig.idenitityCookie}=`;
  return isOwnUrl(address)
    ? cookies
        .split(';')
        .map(cookie => cookie.trim())
        .find(cookie => cookie.startsWith(start))
        ?.slice(start.length)
    : undefined;
};
