import {deviceStorage} from './deviceStorage';

/**
 * Storage for the next run of the app. In browsers, that is the next run in the same tab, because
 * other tabs run at the same time.
 */
export const nextRunStorage = deviceStorage;
