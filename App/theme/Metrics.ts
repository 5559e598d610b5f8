/*
 * Holds touch margins, paddings and the height of the status bar. The values are set once, when
 * the module loads, from the flags of the device.
 */
import {deviceConfig} from 'App/config/deviceConfig';

const {isIOS, hasNotch, hasDynamicIsland} = deviceConfig;

const everySide = (size: number) => ({top: size, bottom: size, left: size, right: size});

/**
 * The order of the checks matters: an iPhone with a Dynamic Island can have `hasNotch` set too,
 * and would get 44 instead of 60 if the notch came first.
 */
const getStatusBarHeight = () => {
  if (!isIOS) {
    return 0;
  }
  if (hasDynamicIsland) {
    return 60;
  }
  return hasNotch ? 44 : 20;
};

export const Metrics = {
  hitSlopSize: everySide(20),
  hitSlopAdvertising: {top: 8, left: 16, bottom: 8, right: 4},
  hitSlopWishSize: everySide(5),
  hitSlopCloseButton: everySide(10),
  hitSlopBackButton: {top: 8, bottom: 9, left: 12, right: 12},
  hitSlopSearchButton: {top: 30, left: 40, bottom: 20, right: 10},
  hitSlopQuestion: {top: 16, bottom: 4, left: 7, right: 15},
  hitSlopMoreButton: {left: 4, bottom: 10, right: 4, top: 10},
  hitSlopChips: {left: 4, bottom: 8, right: 12, top: 8},
  hitSlopBackSearch: {top: 8, bottom: 8, left: 16, right: 12},
  paddingsVertical: {medium: 11, tiny: 2},
  rowTitleFontSize: 16,
  paddingHorizontal: 16,
  statusBarHeight: getStatusBarHeight(),
} as const;
