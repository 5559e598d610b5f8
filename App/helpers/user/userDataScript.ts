import type {UserRecord} from 'App/api/records/user';
import {getHost, isOwnUrl} from 'App/helpers/navigation/links';

/**
 * Tells a page who the user is, if it is the marketplace's own. The script looks where it runs: while an address
 * loads, and when it doesn't come, the page before it is there, which may be a stranger's.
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
