import {
  getAdvertisingId,
  getTrackingPermissionsAsync,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency';

type TrackingStatus = 'authorized' | 'denied' | 'restricted' | 'not-determined';

const STATUSES = {
  granted: 'authorized',
  denied: 'denied',
  undetermined: 'not-determined',
} as const;

export const adIdentifier = {
  requestPermission: async (): Promise<void> => {
    await requestTrackingPermissionsAsync();
  },
  /** Returns an empty string or only zeros without the permission. */
  get: async (): Promise<string> => getAdvertisingId() ?? '',
  getTrackingStatus: async (): Promise<TrackingStatus> =>
    STATUSES[(await getTrackingPermissionsAsync()).status],
};
