import {deviceConfig} from 'App/config/deviceConfig';
import {lockAsync, OrientationLock} from 'expo-screen-orientation';

/** The manifest, which can't tell them apart, keeps all devices upright. */
export const letTabletsTurn = () => {
  if (deviceConfig.isTablet) {
    lockAsync(OrientationLock.DEFAULT).catch(() => undefined);
  }
};
