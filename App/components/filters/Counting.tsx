import {Loader} from 'App/components/ui/loading/Loader';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {StyleSheet, View} from 'react-native';
import Animated, {FadeIn} from 'react-native-reanimated';

/** An answer that comes at once needs no sign that it is on its way. */
const PATIENCE_MS = 300;

/** Lies over the filters while the goods are counted, and takes their presses. */
export const Counting = () => {
  const styles = useStyles();
  return (
    <View style={StyleSheet.absoluteFill} testID="countingGoods">
      <Animated.View entering={FadeIn.delay(PATIENCE_MS)} style={styles.layer}>
        {/* The layer is its ground. */}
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
