import {getHost} from 'App/helpers/navigation/links';
import {Linking, Platform} from 'react-native';
import {expo as app} from '../../app.json';
import {openLink} from './openLink';

/**
 * Pages made for Android write an app's address and what to do without that app in one link, which the system itself
 * can't open: "intent://pay?id=1#Intent;scheme=bank;S.browser_fallback_url=https%3A%2F%2Fbank.ru;end".
 */
const readIntent = (url: string): string[] | undefined => {
  const [, address, rest = ''] = /^intent:(.*)#Intent;(.*)$/i.exec(url) ?? [];
  if (address === undefined) {
    return undefined;
  }
  const find = (field: string) =>
    rest
      .split(';')
      .flatMap(part => (part.startsWith(`${field}=`) ? part.slice(field.length + 1) : []));
  return [
    ...find('scheme').map(scheme => `${scheme}:${address}`),
    ...find('S.browser_fallback_url')
      .map(decodeURIComponent)
      .filter(page => /^https?:/i.test(page)),
    ...find('package').map(name => `market://details?id=${name}`),
  ];
};

/** A script would run as a part of the app, and no link has any business with the phone's files. */
const isForbidden = (url: string) => /^(javascript|file):/i.test(url);

/** Opens a link outside the app. Never rejects: answers whether something could open it. */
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

/** Opens the first of these links that something on the phone takes. */
export const openFirst = async ([url, ...others]: string[]): Promise<boolean> =>
  !!url && ((await openOutside(url)) || openFirst(others));

const CLAIMED = app.android.intentFilters.flatMap(({data}) => data.map(({host}) => host));

/** Android gives the app whatever address it claims, also when the app itself wants a browser for it. */
export const returnsToApp = (url: string): boolean =>
  Platform.OS === 'android' && CLAIMED.includes(getHost(url));

export const openPhoneApp = (phone: string): void => {
  openOutside(`tel:${phone.replace(/\s/g, '')}`);
};

/** The app's page in the system's settings, where its permissions are. A browser has none. */
export const openAppSettings = (): void => {
  Linking.openSettings?.().catch(() => undefined);
};
