/*
 * Draws a small plate with the logo at the top centre of devices that have a Dynamic Island or a
 * notch.
 */
import {TaviGoldText} from 'App/components/icons/brands';
import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';
import {getScreenSize} from 'App/theme/screenSize';
import {StyleSheet, View} from 'react-native';

/**
 * Sets both the width and the centring: on a screen 390 wide, `left` is 195 - 60 = 135.
 */
const WIDTH = 120;
const {hasDynamicIsland, hasNotch} = deviceConfig;

/** Logo behind the camera cutout. Visible only where iOS shows this area, as in screenshots. */
export const HiddenLogo = () =>
  hasDynamicIsland || hasNotch ? (
    <View style={styles.plate} aria-hidden>
      <TaviGoldText />
    </View>
  ) : null;

/**
 * Evaluated once on load, with the screen width of that moment.
 */
const styles = StyleSheet.create({
  plate: {
    position: 'absolute',
    zIndex: 2,
    left: getScreenSize().width / 2 - WIDTH / 2,
    width: WIDTH,
    top: hasDynamicIsland ? 12 : 3,
    height: hasDynamicIsland ? 36 : 30,
    borderRadius: 18,
    backgroundColor: Colors.grey87,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
