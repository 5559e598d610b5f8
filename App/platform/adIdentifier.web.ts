import type {adIdentifier as nativeAdIdentifier} from './adIdentifier';

/** Browsers have no such identifier. */
export const adIdentifier: typeof nativeAdIdentifier = {
  requestPermission: async () => undefined,
  get: async () => '',
  getTrackingStatus: async () => 'restricted',
};
