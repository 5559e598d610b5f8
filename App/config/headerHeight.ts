import {deviceConfig} from './deviceConfig';

const {isIOS, hasNotchIos, hasNotchOldIos} = deviceConfig;

const getIosHeight = () => {
  if (hasNotchOldIos) {
    return 86;
  }
  return hasNotchIos ? 98 : 60;
};

/** Height of the header above a screen. */
export const HEADER_HEIGHT = isIOS ? getIosHeight() : 80;

const getHomeHeight = () => {
  if (!isIOS) {
    return 104;
  }
  return hasNotchIos ? 156 : 131;
};

/**
 * Height of the home page's header, the highest one in the app, without its promotion. On iOS, this
 * includes the status bar.
 */
export const HOME_HEADER_HEIGHT = getHomeHeight();
