import {secureStorage} from 'App/platform/secureStorage';

/** Earlier versions kept the last login there, too. */
const ENTRIES = ['tavi_cookie', 'is_authorized', 'user_session'];

/** On iPhones the keychain would sign the user in again with the next start. */
export const clearSavedSession = () => Promise.all(ENTRIES.map(secureStorage.remove));
