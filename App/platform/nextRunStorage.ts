import {deviceStorage} from './deviceStorage';

/** For the next run of the app. In a browser that is the next one in the same tab: other tabs run beside it. */
export const nextRunStorage = deviceStorage;
