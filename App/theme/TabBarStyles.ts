/*
 * Sets the size and look of the tab bar. One flag decides both its height and its bottom padding,
 * so the two change together.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {StyleSheet} from 'react-native';
import {Colors} from './Colors';
import {Fonts} from './Fonts';

const {isIOS, isTablet, hasNotch} = deviceConfig;

/** Whether iOS reserves a strip below the tab bar for its home gesture. */
const hasHomeIndicator = isIOS && (hasNotch || isTablet);

/**
 * The height includes the padding and the top border: 75 - 19 - 1 leaves 55 for the tabs above the
 * strip, and 48 - 1 leaves 47 without it.
 */
export const TAB_BAR_HEIGHT = hasHomeIndicator ? 75 : 48;

export const TabBarStyles = StyleSheet.create({
  tabBarContainer: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    alignItems: 'center',
    width: '100%',
    height: TAB_BAR_HEIGHT,
    paddingBottom: hasHomeIndicator ? 19 : 0,
    backgroundColor: Colors.white,
    borderTopWidth: 1,
    borderTopColor: Colors.grey12,
    elevation: 0,
  },
  labelStyle: {...Fonts.type.bold16, textAlign: 'center', textTransform: 'none'},
  trademarksIndicatorNavBar: {
    bottom: -1,
    backgroundColor: Colors.transparent,
    borderBottomWidth: 2,
    borderBottomColor: Colors.taviBlue,
  },
});
