/*
 * Builds the styles of the headers from the shared colours and fonts. The height of the favourites
 * header is chosen once, when the module loads, by the flags of the device.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {StyleSheet} from 'react-native';
import {ApplicationStyles} from './ApplicationStyles';
import {Colors} from './Colors';
import {Fonts} from './Fonts';

export {HEADER_HEIGHT} from 'App/config/headerHeight';

const {isIOS, hasNotch, hasNotchOldIos, hasDynamicIsland} = deviceConfig;

/** The design has a separate value for each kind of device. */
const getWishHeaderHeight = () => {
  // Comes first because Android devices can report a notch too, and would then get 60 instead of
  // 57.
  if (!isIOS) {
    return 57;
  }
  if (hasDynamicIsland) {
    return 55;
  }
  // Must precede the check of `hasNotch`. Early iPhones with a notch set both flags and would
  // otherwise get 60 instead of 59.
  if (hasNotchOldIos) {
    return 59;
  }
  // iPads without a notch also end up here and get 61.
  return hasNotch ? 60 : 61;
};

export const NavBarStyles = StyleSheet.create({
  content: {backgroundColor: Colors.white, borderTopWidth: 1, borderTopColor: Colors.grey12},
  darkContent: {
    ...ApplicationStyles.darkBackground,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderTopColor: Colors.grey76,
    borderBottomColor: Colors.grey76,
  },
  textContainer: {justifyContent: 'center'},
  title: {...Fonts.type.bold16, lineHeight: 22, color: Colors.grey100, textAlign: 'center'},
  subtitle: {...Fonts.type.base12, color: Colors.grey38, textAlign: 'center'},
  hideBottomBorder: {borderTopWidth: 0, borderBottomWidth: 0},
  wishHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    height: getWishHeaderHeight(),
    paddingHorizontal: 16,
    backgroundColor: Colors.white,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grey12,
  },
});
