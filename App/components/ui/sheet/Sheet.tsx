import {NavBarSpacer} from 'App/components/ui/layout/NavBarSpacer';
import {Messages} from 'App/components/ui/overlays/Messages';
import {deviceConfig} from 'App/config/deviceConfig';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useModalInset} from 'App/helpers/hooks/useBottomInset';
import {KeyboardRoom} from 'App/platform/keyboard';
import {Modal, type ModalProps} from 'App/platform/Modal';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {BottomTabBarHeightContext} from '@react-navigation/bottom-tabs';
import {type PropsWithChildren, useState} from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import {type EdgeInsets, useSafeAreaInsets} from 'react-native-safe-area-context';
import {CustomSwipeModalHeader, type SheetHeaderProps} from './CustomSwipeModalHeader';
import {SheetScrollContext} from './SheetScroll';
import {SheetSettledContext} from './SheetSettledContext';
import {useSheetMovement} from './useSheetMovement';

export type SheetProps = PropsWithChildren<
  SheetHeaderProps & {
    visible: boolean;
    /** Called when the sheet should close, for example after a press outside or a swipe down. */
    onHideModal: () => void;
    isDarkMode?: boolean;
    style?: StyleProp<ViewStyle>;
    showHeader?: boolean;
    /** Leaves no gap at the top, because the content has its own header. */
    withCustomHeader?: boolean;
    isFullScreen?: boolean;
    /** Covers the whole screen, including the bars. */
    coverScreen?: boolean;
    isHideBackgroundShadow?: boolean;
    blockHideSwipe?: boolean;
    staysOpenOnLink?: ModalProps['staysOpenOnLink'];
    /**
     * Whether the sheet contains a text field that grows. On iOS, high content then doesn't make
     * the sheet full height.
     */
    withMultilineInput?: boolean;
    topIndent?: number;
    animationInTiming?: number;
    onShowModal?: () => void;
    /**
     * Called when the sheet has been measured. `exceedsMax` means that the content needs more space
     * than there is. Afterwards, the sheet doesn't grow beyond `maxHeight`. Not called with
     * `isFullScreen` or `coverScreen`.
     */
    onLayout?: (exceedsMax: boolean, maxHeight: number) => void;
  }
>;

const SHADE = 0.7;

const {isIOS} = deviceConfig;
const isAndroid = Platform.OS === 'android';

/**
 * Returns the maximum height of a sheet: the available height without the system bars, or
 * `measured` if that is lower than `available`.
 */
export const getMaxHeight = (
  available: number,
  {top, bottom}: Pick<EdgeInsets, 'top' | 'bottom'>,
  measured = 0,
) => (measured && measured < available ? measured : available - top - (isAndroid ? bottom : 0));

/**
 * Browsers have no status bar. Keep some space above a full sheet, so that the user can press
 * outside.
 */
const MIN_TOP = Platform.OS === 'web' ? 48 : 0;

const useSheetInsets = () => {
  const insets = useSafeAreaInsets();
  return {...insets, top: Math.max(insets.top, MIN_TOP)};
};

/**
 * Measures a sheet once for each screen height. The result determines the sheet's maximum height,
 * and whether the sheet is full height.
 */
const useMeasuredHeight = (props: SheetProps) => {
  const {isFullScreen, coverScreen, withMultilineInput, topIndent = 0, onLayout} = props;
  const insets = useSheetInsets();
  const {height: screenHeight} = useOrientation().screen;
  const availableHeight = getMaxHeight(screenHeight - topIndent, insets);
  const [measured, setMeasured] = useState<{height: number; screenHeight: number}>();
  // Ignore a measurement after the screen height has changed, for example by rotating the phone.
  const measuredHeight = measured?.screenHeight === screenHeight ? measured.height : undefined;

  // The sheet can't become higher than the available height. If the sheet is that high, assume that
  // its content needs more.
  const fillsAvailableHeight = (height: number) =>
    Math.round(height) >= Math.round(availableHeight);
  const exceedsMax = measuredHeight !== undefined && fillsAvailableHeight(measuredHeight);
  const canBecomeFull = !(isIOS && withMultilineInput);
  const getReportedMax = (height: number) => getMaxHeight(screenHeight, insets, height);

  return {
    isMeasured: !!measured,
    isFull: isFullScreen || (exceedsMax && canBecomeFull),
    // With `onLayout`, don't let the sheet grow beyond the height that it has reported.
    maxHeight: onLayout ? getReportedMax(measuredHeight ?? availableHeight) : availableHeight,
    measure: (height: number) => {
      if (measuredHeight !== undefined) {
        return;
      }
      setMeasured({height, screenHeight});
      if (!isFullScreen && !coverScreen) {
        onLayout?.(fillsAvailableHeight(height), getReportedMax(height));
      }
    },
  };
};

const Backdrop = (props: SheetProps) => {
  const styles = useStyles(props.isDarkMode);
  return (
    <Pressable
      onPress={props.onHideModal}
      style={[
        styles.ground,
        props.coverScreen && styles.coverGround,
        props.isHideBackgroundShadow && styles.clear,
      ]}
      accessibilityRole="button"
      accessibilityLabel={`${props.headerTitle ?? ''} Закрыть окно`}
      // `lostScrolling.web.ts` finds the backdrop by this id, so that keys can scroll the
      // sheet after a mouse click.
      testID="sheetBackdrop"
    />
  );
};

/**
 * The sheet's panel. Its first layout measures the content, and then the sheet slides in. Mounted
 * until the closing animation ends.
 */
export const Sheet = (props: SheetProps & {onHidden: () => void}) => {
  const {visible, onHideModal, coverScreen} = props;
  const styles = useStyles(props.isDarkMode);
  const insets = useSheetInsets();
  const {top: statusBarHeight} = useSafeAreaInsets();
  const lowerInset = useModalInset();
  const {screen} = useOrientation();
  const {isMeasured, isFull, maxHeight, measure} = useMeasuredHeight(props);

  const {swipe, scroll, isAtRest, setSheetHeight, panelStyle, backdropStyle} = useSheetMovement({
    ...props,
    isLaidOut: isMeasured,
    screenHeight: screen.height,
    backdropOpacity: coverScreen ? 1 : SHADE,
  });

  const handleLayout = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    setSheetHeight(layout.height);
    measure(layout.height);
  };

  return (
    <Modal
      transparent
      isLeaving={!visible}
      staysOpenOnLink={props.staysOpenOnLink}
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onHideModal}
      // Name of the dialog in browsers.
      accessibilityLabel={props.headerTitle}
    >
      <GestureHandlerRootView style={styles.screen}>
        <Animated.View style={[StyleSheet.absoluteFill, backdropStyle]}>
          <Backdrop {...props} />
        </Animated.View>
        <KeyboardRoom
          // Let the keyboard cover the sheet's bottom safe area.
          keyboardVerticalOffset={-insets.bottom}
          // Keeps the sheet below the status bar, however little space the keyboard or a low
          // window leaves.
          style={[styles.room, !coverScreen && {paddingTop: insets.top}]}
        >
          <GestureDetector gesture={swipe}>
            <Animated.View
              onLayout={handleLayout}
              accessibilityViewIsModal
              style={[
                styles.sheet,
                {maxHeight},
                isFull && [styles.full, {paddingBottom: Math.max(16, lowerInset)}],
                coverScreen && [styles.cover, {paddingTop: statusBarHeight}],
                props.style,
                panelStyle,
              ]}
              testID="sheet"
            >
              {props.showHeader ? (
                <CustomSwipeModalHeader {...props} />
              ) : (
                !props.withCustomHeader && <View style={styles.gap} />
              )}
              {/* Sets `useBottomInset` to 0 for the content, because the sheet already has a bottom
                  padding. */}
              <BottomTabBarHeightContext value={0}>
                <SheetScrollContext value={scroll}>
                  <SheetSettledContext value={isAtRest}>{props.children}</SheetSettledContext>
                </SheetScrollContext>
              </BottomTabBarHeightContext>
              {isAndroid && <NavBarSpacer withTransparent />}
            </Animated.View>
          </GestureDetector>
        </KeyboardRoom>
        <Messages isInSheet onLeave={onHideModal} />
      </GestureHandlerRootView>
    </Modal>
  );
};

const useStyles = themed(theme => ({
  screen: {flex: 1},
  ground: {flex: 1, backgroundColor: Colors.grey100},
  coverGround: {backgroundColor: theme.isDarkMode ? Colors.grey100 : Colors.white},
  clear: {backgroundColor: Colors.transparent},
  room: {flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none'},
  sheet: {
    width: '100%',
    flexShrink: 1,
    paddingBottom: 40,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
    backgroundColor: theme.background,
  },
  full: {height: '100%'},
  cover: {
    height: '100%',
    maxHeight: '100%',
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
  },
  gap: {height: 16},
}));
