import type {raiseBrightness as raiseNativeBrightness} from './screenBrightness';

/** Browsers leave it to the user. */
export const raiseBrightness: typeof raiseNativeBrightness = () => () => undefined;
