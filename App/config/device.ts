/*
 * Reads what Expo reports about the device and the installed build once, when the module loads.
 */
import * as Application from 'expo-application';
import * as Device from 'expo-device';
import {Platform} from 'react-native';

/**
 * Text that the platform doesn't report becomes an empty string, so readers needn't handle null.
 */
export const device = {
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  isEmulator: !Device.isDevice,
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  modelId: Device.modelId ?? '',
  manufacturer: Device.manufacturer ?? '',
  name: Device.deviceName ?? '',
  uniqueId: Platform.OS === 'android' ? Application.getAndroidId() : '',
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  /** Bytes, or -2 if unknown. */
  totalMemory: Device.totalMemory ?? -2,
};

/**
 * These values can be null, so `deviceConfig` supplies its own fallbacks.
 */
export const installedApp = {
  name: Application.applicationName,
  id: Application.applicationId,
  version: Application.nativeApplicationVersion,
  buildNumber: Application.nativeBuildVersion,
};
