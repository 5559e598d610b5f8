import {useEffect, useEffectEvent, useState} from 'react';
import {Gesture} from 'react-native-gesture-handler';
import {
  Easing,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {useSheetScroll} from './useSheetScroll';

type MovingSheet = {
  visible: boolean;
  /** The sheet's height has been measured, so the sheet can open. */
  isLaidOut: boolean;
  screenHeight: number;
  backdropOpacity: number;
  blockHideSwipe?: boolean;
  animationInTiming?: number;
  onHideModal: () => void;
  onShowModal?: () => void;
  onHidden: () => void;
};

const SLIDE_MS = 300;
/** A swipe over more than this part of the sheet's height closes the sheet. */
const CLOSING_SHARE = 1 / 3;
/**
 * Adds the distance that the finger would move in this time, so that a short but fast swipe also
 * closes the sheet.
 */
const CARRY_SECONDS = 0.15;

type ClosingSwipe = {
  /** Distance of the sheet below its open position. Follows the finger. */
  offset: SharedValue<number>;
  sheetHeight: SharedValue<number>;
  /** While the sheet is closing, it doesn't follow the finger. */
  isClosing: SharedValue<boolean>;
  isEnabled: boolean;
  /** Called when a swipe has moved the sheet off the screen. */
  onSwipedAway: () => void;
};

/**
 * Gesture that drags a sheet down. A long or fast swipe moves the sheet off the screen. After any
 * other swipe, the sheet slides back up. While the user scrolls the content, the sheet doesn't
 * move.
 */
const useClosingSwipe = ({
  offset,
  sheetHeight,
  isClosing,
  isEnabled,
  onSwipedAway,
}: ClosingSwipe) => {
  const {gestures, scroll} = useSheetScroll();
  const {isScrolling} = scroll;
  const swipe = Gesture.Pan()
    .withTestId('pull')
    .enabled(isEnabled)
    .simultaneousWithExternalGesture(...gestures)
    // Start the swipe after a longer movement than a scroll view needs, so that content in the
    // sheet keeps scrolling.
    .activeOffsetY(16)
    .failOffsetY(-16)
    .failOffsetX([-16, 16])
    .onUpdate(({translationY}) => {
      if (!isScrolling.get() && !isClosing.get()) {
        offset.set(Math.max(0, translationY));
      }
    })
    .onEnd(({translationY, velocityY}) => {
      if (isScrolling.get() || isClosing.get()) {
        return;
      }
      const distance = translationY + velocityY * CARRY_SECONDS;
      const isShort = distance < sheetHeight.get() * CLOSING_SHARE;
      if (isShort) {
        offset.set(withTiming(0));
        return;
      }
      offset.set(
        withTiming(sheetHeight.get(), {duration: SLIDE_MS / 2}, hasEnded => {
          if (hasEnded) {
            scheduleOnRN(onSwipedAway);
          }
        }),
      );
    })
    .onFinalize(() => {
      isScrolling.set(false);
    });
  return {swipe, scroll};
};

export const useSheetMovement = (sheet: MovingSheet) => {
  const {visible, isLaidOut, backdropOpacity, onHideModal} = sheet;
  /** Number of swipes that have closed the sheet. Each one restarts the animation below. */
  const [closingSwipes, setClosingSwipes] = useState(0);
  const sheetHeight = useSharedValue(sheet.screenHeight);
  /** Distance of the sheet below its open position. */
  const offset = useSharedValue(sheet.screenHeight);
  const isClosing = useSharedValue(false);
  const [isAtRest, setIsAtRest] = useState(false);
  /** Called when the sheet has finished opening or closing. */
  const settle = useEffectEvent((isOpen: boolean) => {
    setIsAtRest(isOpen);
    if (isOpen) {
      sheet.onShowModal?.();
    } else {
      sheet.onHidden();
    }
  });
  /** Slides the sheet up if it is visible, otherwise down. */
  const slide = useEffectEvent(() => {
    const timing = {
      duration: (visible && sheet.animationInTiming) || SLIDE_MS,
      easing: Easing.out(Easing.cubic),
    };
    isClosing.set(!visible);
    offset.set(
      withTiming(visible ? 0 : sheetHeight.get(), timing, hasEnded => {
        if (hasEnded) {
          scheduleOnRN(settle, visible);
        }
      }),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: if the parent keeps the sheet open after a closing swipe, slide it back up
  useEffect(() => {
    if (isLaidOut) {
      slide();
    } else if (!visible) {
      // Report a sheet as hidden if it was closed before it could appear.
      settle(false);
    }
  }, [visible, isLaidOut, closingSwipes]);

  const {swipe, scroll} = useClosingSwipe({
    offset,
    sheetHeight,
    isClosing,
    isEnabled: !sheet.blockHideSwipe,
    onSwipedAway: () => {
      onHideModal();
      // Restart the animation. If the parent keeps the sheet open, the sheet slides back up.
      setClosingSwipes(count => count + 1);
    },
  });

  const panelStyle = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}));
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: interpolate(offset.get(), [0, sheetHeight.get()], [backdropOpacity, 0], 'clamp'),
  }));

  return {
    swipe,
    scroll,
    isAtRest,
    setSheetHeight: (height: number) => {
      sheetHeight.set(height);
      if (!isLaidOut) {
        offset.set(height);
      }
    },
    panelStyle,
    backdropStyle,
  };
};
