import {deviceConfig} from 'App/config/deviceConfig';
import {lockAsync, OrientationLock} from 'expo-screen-orientation';

/** The app's Android manifest can't tell tablets from phones, and keeps all devices upright. */
export const allowTabletRotation = () => {
  if (deviceConfig.isTablet) {
    lockAsync(OrientationLock.DEFAULT).catch(() => undefined);
  }
};
