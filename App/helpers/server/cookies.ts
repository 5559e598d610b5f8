import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {type Cookie, cookies} from 'App/platform/cookies';

/**
 * Returns the website's cookie with this name, or all its cookies by name. If they can't be read,
 * returns the error.
 */
export function getCookie(): Promise<Record<string, Cookie> | Error>;
export function getCookie(name: string): Promise<Cookie | undefined | Error>;
export async function getCookie(name?: string) {
  try {
    const siteCookies = await cookies.get(Constants.domainName);
    return name ? siteCookies[name] : siteCookies;
  } catch (error) {
    // Return the error instead of throwing it, so that callers don't have to catch it.
    return error;
  }
}

/** Gives all automated runs the same visitor id, so that analytics counts them as one visitor. */
export const setEmulatorCookie = (): void => {
  if (!deviceConfig.isDetox) {
    return;
  }
  cookies
    .set(Constants.domainName, {name: 'ivu-uid', value: AppConfig.detoxIvuUid})
    .catch(() => undefined);
};
