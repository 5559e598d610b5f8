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

/** The identifier that advertisers know the device by, and the permission to read it. */
export const adIdentifier = {
  requestPermission: async (): Promise<void> => {
    await requestTrackingPermissionsAsync();
  },
  /** Empty or all zeros without the permission. */
  get: async (): Promise<string> => getAdvertisingId() ?? '',
  getTrackingStatus: async (): Promise<TrackingStatus> =>
    STATUSES[(await getTrackingPermissionsAsync()).status],
};
