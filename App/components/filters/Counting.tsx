import {Loader} from 'App/components/ui/loading/Loader';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {StyleSheet, View} from 'react-native';
import Animated, {FadeIn} from 'react-native-reanimated';

/** Don't show the loader for fast responses. */
const LOADER_DELAY_MS = 300;

/** Covers the filters while the items are counted, so that they can't be pressed. */
export const Counting = () => {
  const styles = useStyles();
  return (
    <View style={StyleSheet.absoluteFill} testID="countingGoods">
      <Animated.View entering={FadeIn.delay(LOADER_DELAY_MS)} style={styles.layer}>
        {/* Always light, because the dark loader would add its own background to the layer. */}
        <Loader isDarkMode={false} />
      </Animated.View>
    </View>
  );
};

const useStyles = themed(theme => ({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.isDarkMode ? Colors.loaderBlack : Colors.loaderWhite,
  },
}));
