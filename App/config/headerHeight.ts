import {deviceConfig} from './deviceConfig';

const {isIOS, hasNotchIos, hasNotchOldIos} = deviceConfig;

const onIos = () => {
  if (hasNotchOldIos) {
    return 86;
  }
  return hasNotchIos ? 98 : 60;
};

/** Height of the bar above a screen. */
export const HEADER_HEIGHT = isIOS ? onIos() : 80;
