import {deviceConfig} from 'App/config/deviceConfig';
import {lockAsync, OrientationLock} from 'expo-screen-orientation';

/**
 * Lets tablets rotate. The Android manifest can't tell tablets from phones, so it locks all devices
 * to portrait.
 */
export const allowTabletRotation = () => {
  if (deviceConfig.isTablet) {
    lockAsync(OrientationLock.DEFAULT).catch(() => undefined);
  }
};
