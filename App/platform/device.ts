export {
  brand,
  DeviceType,
  deviceName,
  deviceType,
  isDevice,
  manufacturer,
  modelId,
  modelName,
  osName,
  osVersion,
  totalMemory,
} from 'expo-device';
