import {CloseIcon} from 'App/components/icons';
import {LottieView} from 'App/components/ui/images/LottieView';
import {NoFlickerImage} from 'App/components/ui/images/NoFlickerImage';
import {Loader} from 'App/components/ui/loading/Loader';
import {useEscape} from 'App/helpers/hooks/useEscape';
import type {ScreenProps} from 'App/navigation/screen';
import {Animations} from 'App/theme/Animations';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** Distance that a finger moves to turn the item by one photo. */
const STEP = 6;

/**
 * Lets the user turn an item by dragging. Returns the index of the photo to show, and whether the
 * user still needs a hint.
 */
const useTurn = (photoCount: number, isEnabled: boolean) => {
  /**
   * Number of photos by which the item is turned: by earlier drags (`turned`), and by the current
   * one (`byFinger`).
   */
  const [{turned, byFinger}, setTurn] = useState({turned: 0, byFinger: 0});
  const [isHinted, setIsHinted] = useState(true);
  const rotation = turned + byFinger;
  // Continue with the first photo after the last one, and the other way round. For a negative
  // rotation, `%` alone would return a negative index.
  const index = ((rotation % photoCount) + photoCount) % photoCount;

  const drag = Gesture.Pan()
    .withTestId('turn')
    .enabled(isEnabled)
    .runOnJS(true)
    .onUpdate(({translationX}) => {
      const steps = -Math.trunc(translationX / STEP);
      setTurn(current => (current.byFinger === steps ? current : {...current, byFinger: steps}));
      setIsHinted(isStill => isStill && steps === 0);
    })
    .onFinalize(() =>
      setTurn(current => ({turned: current.turned + current.byFinger, byFinger: 0})),
    );
  return {drag, index, isHinted};
};

/** 360° view of an item, which the user turns by dragging. */
const ImageViewer3dScreen = ({route, navigation}: ScreenProps<'ImageViewer3d'>) => {
  const {photos} = route.params;
  const {top} = useSafeAreaInsets();
  useEscape(navigation.goBack);
  const {width, height} = useWindowDimensions();
  const [isReady, setIsReady] = useState(false);
  const {drag, index, isHinted} = useTurn(photos.length, isReady);
  const side = Math.min(width, height);
  return (
    <View style={styles.screen}>
      <GestureDetector gesture={drag}>
        <View
          style={styles.place}
          accessible
          accessibilityLabel="Товар со всех сторон"
          testID="imageViewer3d"
        >
          <NoFlickerImage
            uris={photos}
            index={index}
            onReady={() => setIsReady(true)}
            style={[{width: side, height: side}, !isReady && styles.hidden]}
          />
          {isReady && isHinted && (
            <View style={styles.hint}>
              <LottieView source={Animations.swipe360} autoPlay />
            </View>
          )}
        </View>
      </GestureDetector>
      {!isReady && <Loader style={StyleSheet.absoluteFill} darkStyle={styles.clear} isDarkMode />}
      <TouchableOpacity
        style={[styles.close, {top: top + 16}]}
        hitSlop={Metrics.hitSlopSize}
        onPress={() => navigation.goBack()}
        accessibilityRole="button"
        accessibilityLabel="Закрыть"
        testID="closeImageViewer3d"
      >
        <CloseIcon color={Colors.white} />
      </TouchableOpacity>
    </View>
  );
};

export default ImageViewer3dScreen;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Colors.grey100},
  place: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  hidden: {opacity: 0},
  hint: {position: 'absolute', width: 100, height: 100, pointerEvents: 'none'},
  clear: {backgroundColor: 'transparent'},
  close: {position: 'absolute', left: 16},
});
