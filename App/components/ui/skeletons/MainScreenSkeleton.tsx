/*
 * Draws a grey placeholder of the main screen: a rounded header block above the page's boxes. Both
 * parts pass a layout from `skeletonLayouts` to `SkeletonLoader`, and only the header changes its
 * styles.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, View} from 'react-native';
import {SkeletonLoader} from './SkeletonLoader';
import {skeletonLayouts} from './skeletonLayouts';

const SkeletonHeader = () => {
  const isDarkMode = useIsDarkMode();
  // Goes to both the header and the loader inside it, because the loader would otherwise paint the
  // theme's page background over the header.
  const background = {backgroundColor: isDarkMode ? Colors.grey45 : Colors.grey87};
  return (
    <View style={[styles.header, ApplicationStyles.layoutPadding, background]}>
      <SkeletonLoader screen={skeletonLayouts.mainScreenHeader} style={[styles.bars, background]} />
    </View>
  );
};

/** Also shown while the app starts. */
export const MainScreenSkeleton = () => {
  const theme = useTheme();
  return (
    <View style={{backgroundColor: theme.background}} testID="mainScreenSkeleton">
      <SkeletonHeader />
      <SkeletonLoader screen={skeletonLayouts.mainScreen} />
    </View>
  );
};

const {hasNotchIos} = deviceConfig;

/**
 * The loader's page is 3000 high, so the header needs its fixed height and `overflow: 'hidden'` to
 * cut it off.
 */
const styles = StyleSheet.create({
  header: {
    height: hasNotchIos ? 176 : 130,
    paddingTop: hasNotchIos ? 56 : 16,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    overflow: 'hidden',
  },
  bars: {paddingHorizontal: 0},
});
