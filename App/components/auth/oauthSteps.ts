import {AppConfig, apiUrls} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {TimeDelay} from 'App/config/TimeDelay';
import {getHost, getUrlParam, isOwnUrl, isValidZVUrl} from 'App/helpers/navigation/links';

/** What an address that the pages of a provider led to means for the sign-in. */
type OAuthStep =
  /** The provider gave a key to the user's profile. */
  | {type: 'identify'; token: string; userUid: string; email: string}
  /** The site knows by now who it is. */
  | {type: 'enter'; delay?: number}
  /** The site has opened a session, which the page can tell. */
  | {type: 'read session'}
  | {type: 'give up'};

const {domainName, domainNameMobile, domainNameTestben} = Constants;
const ROOTS = [`${domainName}/`, `${domainNameMobile}/`];

const isReturnPage = (address: string) => {
  const isAt = (site: string) => getHost(address) === getHost(site);
  return (
    address.includes('code=') &&
    ((isValidZVUrl(address) && address.includes('nonce=')) ||
      (isAt(domainNameTestben) && address.includes('sberid')) ||
      (isAt(apiUrls.webSiteUrl) && address.includes(settings.mtsAuthHost)))
  );
};

/** Only the marketplace's own pages count, but for a refusal. The first rule that fits wins. */
export const getOAuthStep = (
  clientId: string,
  address: string,
  isLoading: boolean,
): OAuthStep | undefined => {
  const isOwn = isOwnUrl(address);
  const isMTS = clientId === 'mts';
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
  if (ROOTS.includes(address)) {
    return isMTS ? undefined : {type: 'enter'};
  }
  if (address.includes('auth/passport')) {
    return isLoading ? undefined : {type: 'enter', delay: TimeDelay.delay1000};
  }
  return isReturnPage(address) ? {type: 'read session'} : undefined;
};

/** The session in a page's cookies. A stranger's page isn't believed: it could sign the buyer in to another account. */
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
