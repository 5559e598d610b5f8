import {deviceStorage} from './deviceStorage';

/** For the next run of the app. In a browser that is the same tab's: others run beside it. */
export const restartStorage = deviceStorage;
