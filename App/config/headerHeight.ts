import {deviceConfig} from './deviceConfig';

const {isIOS, hasNotchIos, hasNotchOldIos} = deviceConfig;

const getIosHeight = () => {
  if (hasNotchOldIos) {
    return 86;
  }
  return hasNotchIos ? 98 : 60;
};

export const HEADER_HEIGHT = isIOS ? getIosHeight() : 80;

const getHomeHeight = () => {
  if (!isIOS) {
    return 104;
  }
  return hasNotchIos ? 156 : 131;
};

/**
 * Height of the home page's header without the promotion that it can contain. All other headers are
 * lower. On iOS, the height includes the status bar.
 */
export const HOME_HEADER_HEIGHT = getHomeHeight();
