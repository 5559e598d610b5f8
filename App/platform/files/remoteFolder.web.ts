import type {forgetRemoteFiles as forgetOnPhone} from './remoteFolder';

/** What a browser has downloaded is the user's. */
export const forgetRemoteFiles: typeof forgetOnPhone = () => undefined;
