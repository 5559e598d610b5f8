import type {UserRecord} from 'App/api/records/user';
import {getHost, isOwnUrl} from 'App/helpers/navigation/links';

/**
 * Returns a script that gives the user's data to a page of the marketplace. The script checks the
 * host when it runs: until the new page has loaded, the previous page is open, which may be an
 * external one.
 */
export const getUserDataScript = (user: UserRecord | null, address: string): string | undefined => {
  if (!user || !isOwnUrl(address)) {
    return undefined;
  }
  const {id, name = null, email = null, phone = null} = user;
  const userData = JSON.stringify({id, name, email, phone});
  const host = JSON.stringify(getHost(address));
  return `if (location.hostname === ${host}) window.userData = ${userData}; true;`;
};
