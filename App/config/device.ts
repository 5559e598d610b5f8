import * as Device from 'expo-device';

/** What the system tells about the device. */
export const device = {
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  isEmulator: !Device.isDevice,
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  modelId: Device.modelId ?? '',
  manufacturer: Device.manufacturer ?? '',
  name: Device.deviceName ?? '',
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  /** Bytes; -2 where the device doesn't tell. */
  totalMemory: Device.totalMemory ?? -2,
};
