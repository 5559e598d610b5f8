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

const getHomeHeight = () => {
  if (!isIOS) {
    return 104;
  }
  return hasNotchIos ? 156 : 131;
};

/** Height of the highest bar above a screen: the home page's, with its search field. On iOS it reaches under the system's bar. */
export const HOME_HEADER_HEIGHT = getHomeHeight();
