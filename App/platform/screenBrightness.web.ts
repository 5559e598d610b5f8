import type {raiseBrightness as raiseNativeBrightness} from './screenBrightness';

/** Browsers can't change the brightness. */
export const raiseBrightness: typeof raiseNativeBrightness = () => () => undefined;
