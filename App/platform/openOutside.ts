import {Linking} from 'react-native';

/** Opens a link outside the app. Never rejects: answers whether something could open it. */
export const openOutside = async (url: string): Promise<boolean> => {
  try {
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
};

/** Opens the first of these links that something on the phone takes. */
export const openFirst = async ([url, ...others]: string[]): Promise<boolean> =>
  !!url && ((await openOutside(url)) || openFirst(others));

export const openPhoneApp = (phone: string): void => {
  openOutside(`tel:${phone.replace(/\s/g, '')}`);
};

/** The app's page in the system's settings, where its permissions are. A browser has none. */
export const openAppSettings = (): void => {
  Linking.openSettings?.().catch(() => undefined);
};
