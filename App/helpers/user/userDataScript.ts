import type {UserRecord} from 'App/api/records/user';
import {isOwnAddress} from 'App/helpers/navigation/links';

/**
 * Tells a page who the user is, if it is the marketplace's own. Until a page has loaded, a script still runs in
 * the one before it, which may be a stranger's.
 */
export const getUserDataScript = (
  user: UserRecord | null,
  {url, loading}: {url: string; loading: boolean},
): string | undefined => {
  if (!user || loading || !isOwnAddress(url)) {
    return undefined;
  }
  const {id, name = null, email = null, phone = null} = user;
  return `window.userData = ${JSON.stringify({id, name, email, phone})}; true;`;
};
