import {getHost} from 'App/helpers/navigation/links';
import {Linking, Platform} from 'react-native';
import {expo as app} from '../../app.json';
import {openLink} from './openLink';

/**
 * Splits an Android intent link into links to try one after the other: the app, a web page as a
 * fallback, and the app's page in the store. The system can't open an intent link itself. Example:
 * "intent://pay?id=1#Intent;scheme=bank;S.browser_fallback_url=https%3A%2F%2Fbank.ru;end".
 */
const readIntent = (url: string): string[] | undefined => {
  const [, address, rest = ''] = /^intent:(.*)#Intent;(.*)$/i.exec(url) ?? [];
  if (address === undefined) {
    return undefined;
  }
  const fields = rest.split(';');
  const find = (name: string) =>
    fields.filter(field => field.startsWith(`${name}=`)).map(field => field.slice(name.length + 1));
  const appLinks = find('scheme').map(scheme => `${scheme}:${address}`);
  const webPages = find('S.browser_fallback_url').map(decodeURIComponent);
  const storePages = find('package').map(name => `market://details?id=${name}`);
  return [...appLinks, ...webPages.filter(page => /^https?:/i.test(page)), ...storePages];
};

/**
 * Whether the app must not open this URL: a script would run as part of the app, and links must not
 * open files on the phone.
 */
const isForbidden = (url: string) => /^(javascript|file):/i.test(url);

/** Returns whether the link could be opened. Never rejects. */
export const openOutside = async (url: string): Promise<boolean> => {
  if (isForbidden(url)) {
    return false;
  }
  try {
    const targets = readIntent(url);
    if (targets) {
      return await openFirst(targets);
    }
    await openLink(url);
    return true;
  } catch {
    return false;
  }
};

/** Opens the first of these links that the phone can open. */
export const openFirst = async ([url, ...others]: string[]): Promise<boolean> =>
  !!url && ((await openOutside(url)) || openFirst(others));

const APP_HOSTS = app.android.intentFilters.flatMap(({data}) => data.map(({host}) => host));

/**
 * Whether Android would open this URL in the app again, even if the app tries to open it in a
 * browser.
 */
export const returnsToApp = (url: string): boolean =>
  Platform.OS === 'android' && APP_HOSTS.includes(getHost(url));

export const openPhoneApp = (phone: string): void => {
  openOutside(`tel:${phone.replace(/\s/g, '')}`);
};

/**
 * Opens the app's page in the system settings, for example to change its permissions. Does nothing
 * in browsers.
 */
export const openAppSettings = (): void => {
  Linking.openSettings?.().catch(() => undefined);
};
