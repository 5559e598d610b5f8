import * as Application from 'expo-application';
import * as Device from 'expo-device';
import {Platform} from 'react-native';

/** What the system tells about the device. */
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
  /** Bytes; -2 where the device doesn't tell. */
  totalMemory: Device.totalMemory ?? -2,
};

/** What the system tells about the installed app. */
export const installedApp = {
  name: Application.applicationName,
  id: Application.applicationId,
  version: Application.nativeApplicationVersion,
  buildNumber: Application.nativeBuildVersion,
};
