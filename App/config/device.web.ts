import {Dimensions} from 'react-native';
import type {installedApp as nativeApp, device as nativeDevice} from './device';

const {width, height} = Dimensions.get('window');

/** Browsers hide most information about the device. */
export const device: typeof nativeDevice = {
  // Use the window size, because browsers don't say whether the device is a tablet.
  isTablet: Math.min(width, height) >= 600,
  isEmulator: false,
  brand: '',
  model: '',
  modelId: '',
  manufacturer: '',
  name: '',
  uniqueId: '',
  systemName: globalThis.navigator?.platform ?? '',
  systemVersion: '',
  totalMemory: -2,
};

export const installedApp: Partial<typeof nativeApp> = {};
