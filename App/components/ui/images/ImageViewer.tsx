import {CloseIcon} from 'App/components/icons';
import {Bullets} from 'App/components/ui/carousel/Bullets';
import {deviceConfig} from 'App/config/deviceConfig';
import {toLargeRendition} from 'App/helpers/item/photos';
import {Modal} from 'App/platform/Modal';
import {useArrowKeys} from 'App/platform/useArrowKeys';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {Platform, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated, {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scheduleOnRN} from 'react-native-worklets';
import {Gallery, type GalleryRefType, type VerticalPullOptions} from 'react-native-zoom-toolkit';
import {ImageWithErrorHandler} from './ImageWithErrorHandler';

type ImageViewerProps = {
  visible: boolean;
  imageUrls: string[];
  /** Index of the first picture to show. */
  index?: number;
  /** Called when the viewer should close. */
  onCancel: () => void;
  isDarkMode?: boolean;
  /** Shows dots for the pages. */
  bullets?: boolean;
  onZoomedIndexChange?: (index: number, previousIndex: number) => void;
};

/** Drag distance at which the background is almost transparent. */
const FADED_AT = 350;
/** Dragging a picture further than this up or down closes the viewer. */
const CLOSING_PULL = 120;
/**
 * Phones decode a picture at the size of its view. Make the view twice as large as it looks, so that
 * the picture stays sharp when zoomed in. Don't use the full size, because huge photos would crash
 * the app on Android.
 */
const DETAIL = Platform.OS === 'web' ? 1 : 2;

/**
 * Closes the viewer after a long pull up or down. Until then, the background fades while the user
 * pulls the picture.
 */
const usePullToClose = (onCancel: () => void) => {
  /** Distance of the pull. Starts at `FADED_AT`, so that the background fades in on opening. */
  const pull = useSharedValue(FADED_AT);
  const isClosing = useSharedValue(false);
  const backgroundStyle = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(pull.value), [0, FADED_AT], [1, 0.1], Extrapolation.CLAMP),
  }));
  const handlePull = ({translateY, released}: VerticalPullOptions) => {
    'worklet';
    if (isClosing.value) {
      return;
    }
    if (released && Math.abs(translateY) > CLOSING_PULL) {
      isClosing.set(true);
      scheduleOnRN(onCancel);
    } else {
      pull.set(released ? withTiming(0) : translateY);
    }
  };
  const fadeIn = () => {
    pull.set(withTiming(0, {duration: 100}));
  };
  return {backgroundStyle, handlePull, fadeIn};
};

type EnlargedPictureProps = {address: string; accessibilityLabel: string; testID: string};

const EnlargedPicture = ({address, accessibilityLabel, testID}: EnlargedPictureProps) => {
  const styles = useStyles();
  const {width, height} = useWindowDimensions();
  const enlargedSize = {width: width * DETAIL, height: height * DETAIL};
  return (
    <View style={{width, height}} testID={testID}>
      <View style={[enlargedSize, styles.detailed]}>
        <ImageWithErrorHandler
          source={{uri: toLargeRendition(address)}}
          style={enlargedSize}
          hideBackground
          accessibilityLabel={accessibilityLabel}
        />
      </View>
    </View>
  );
};

const Viewer = ({imageUrls, index = 0, onCancel, ...props}: ImageViewerProps) => {
  const theme = useTheme(props.isDarkMode);
  const styles = useStyles(theme.isDarkMode);
  const insets = useSafeAreaInsets();
  const gallery = useRef<GalleryRefType>(null);
  const [page, setPage] = useState(index);
  const {backgroundStyle, handlePull, fadeIn} = usePullToClose(onCancel);

  const turnTo = (next: number) =>
    gallery.current?.setIndex(Math.max(0, Math.min(next, imageUrls.length - 1)));
  const keys = useArrowKeys(step => turnTo(page + step));

  const handlePage = (next: number) => {
    if (next !== page) {
      setPage(next);
      props.onZoomedIndexChange?.(next, page);
    }
  };
  // Pass the gallery a handler that never changes, because the gallery ignores later ones.
  const latestHandlePage = useRef(handlePage);
  useEffect(() => {
    latestHandlePage.current = handlePage;
  });

  /**
   * Closes the viewer at the end of a vertical drag. Necessary in browsers, where the gallery
   * learns the direction of a drag too late and doesn't report vertical pulls.
   */
  const endMissedPull = (isVertical: boolean) => {
    if (isVertical && gallery.current?.getState().scale === 1) {
      onCancel();
    }
  };

  return (
    <Modal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onCancel}
      accessibilityLabel="Фото"
      onShow={fadeIn}
    >
      <GestureHandlerRootView style={styles.screen} {...keys}>
        <Animated.View style={[styles.ground, backgroundStyle]} />
        <Gallery
          ref={gallery}
          data={imageUrls}
          initialIndex={index}
          maxScale={4}
          onIndexChange={next => latestHandlePage.current(next)}
          onVerticalPull={handlePull}
          onSwipe={direction => endMissedPull(direction === 'up' || direction === 'down')}
          onPanEnd={({translationX, translationY}) =>
            endMissedPull(Math.abs(translationY) > Math.max(CLOSING_PULL, Math.abs(translationX)))
          }
          renderItem={(address, i) => (
            <EnlargedPicture
              address={address}
              accessibilityLabel={`Фото ${i + 1} из ${imageUrls.length}`}
              testID={`zoomScreenImage-${i}`}
            />
          )}
        />
        <TouchableOpacity
          style={[styles.close, {top: Math.max(32, insets.top + 20)}]}
          hitSlop={15}
          onPress={onCancel}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
          testID="closeZoomImage"
        >
          <CloseIcon size={24} color={theme.text} />
        </TouchableOpacity>
        {props.bullets && imageUrls.length > 1 && (
          <View style={[styles.bullets, {bottom: insets.bottom + 20}]}>
            <Bullets
              currentPage={page}
              maxPage={imageUrls.length}
              dotType={theme.isDarkMode ? 'default' : 'opaque'}
              onChangePage={turnTo}
            />
          </View>
        )}
      </GestureHandlerRootView>
    </Modal>
  );
};

/** Full-screen gallery. Users can zoom, swipe to other pictures, and pull up or down to close. */
export const ImageViewer = (props: ImageViewerProps) => props.visible && <Viewer {...props} />;

const useStyles = themed(theme => ({
  screen: {flex: 1},
  ground: {
    ...StyleSheet.absoluteFill,
    backgroundColor: theme.isDarkMode ? Colors.grey100 : Colors.white,
  },
  detailed: {transform: [{scale: 1 / DETAIL}], transformOrigin: 'top left'},
  close: {
    position: 'absolute',
    left: deviceConfig.isIOS ? 10 : 16,
  },
  bullets: {position: 'absolute', width: '100%', alignItems: 'center'},
}));
