import {secureStorage} from 'App/platform/secureStorage';

/** Keys in the secure storage. Only earlier versions of the app have written `user_session`. */
const ENTRIES = ['tavi_cookie', 'is_authorized', 'user_session'];

/**
 * Deletes the saved session. Otherwise, iOS would sign the user in again at the next start, because
 * it keeps the session in the keychain.
 */
export const clearSavedSession = () => Promise.all(ENTRIES.map(secureStorage.remove));
