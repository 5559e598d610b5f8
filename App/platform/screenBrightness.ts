import {nativeCalls} from './kits/nativeCalls';

/** Lets others read what is on the screen, such as a code; `false` gives the user's own brightness back. */
export const setBrightness = (isRaised: boolean) =>
  nativeCalls<{setBrightness: (isRaised: boolean) => void}>('QRCodeModule').setBrightness(isRaised);
