import type {adIdentifier as nativeAdIdentifier} from './adIdentifier';

/** Browsers have no advertising identifier. */
export const adIdentifier: typeof nativeAdIdentifier = {
  requestPermission: async () => undefined,
  get: async () => '',
  getTrackingStatus: async () => 'restricted',
};
