import {Loader} from 'App/components/ui/loading/Loader';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, View} from 'react-native';
import Animated, {FadeIn} from 'react-native-reanimated';

/** An answer that comes at once needs no sign that it is on its way. */
const PATIENCE_MS = 300;

/** Lies over the filters while the goods are counted, and takes their presses. */
export const Counting = () => {
  const isDarkMode = useIsDarkMode();
  return (
    <View style={StyleSheet.absoluteFill} testID="countingGoods">
      <Animated.View
        entering={FadeIn.delay(PATIENCE_MS)}
        style={[styles.layer, isDarkMode && styles.layerDark]}
      >
        {/* The layer is its ground. */}
        <Loader isDarkMode={false} />
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.loaderWhite,
  },
  layerDark: {backgroundColor: Colors.loaderBlack},
});
