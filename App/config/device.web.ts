import {Dimensions} from 'react-native';
import type {installedApp as nativeApp, device as nativeDevice} from './device';

const {width, height} = Dimensions.get('window');

/** Browsers hide what they run on. */
export const device: typeof nativeDevice = {
  // They don't tell a tablet from a computer either, so the size of the window decides.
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
