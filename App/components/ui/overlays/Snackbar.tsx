import {Icon} from 'App/components/icons/Icon';
import {FText} from 'App/components/ui/text/FText';
import {TimeDelay} from 'App/config/TimeDelay';
import {useBottomBarsHeight} from 'App/helpers/hooks/bottomBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useAnnounceOnce} from 'App/platform/useAnnounceOnce';
import {type SnackbarData, stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useRef} from 'react';
import {TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  clamp,
  FadeOut,
  SlideInDown,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scheduleOnRN} from 'react-native-worklets';

const MOVE_MS = 200;
const MAX_WIDTH = 464;
/** In points per second. A faster swipe removes the card, however short the swipe is. */
const THROWING_SPEED = 300;

/** Returns the distance between the card and the bottom of the screen. */
const useBottom = (isInSheet = false) => {
  const {bottom} = useSafeAreaInsets();
  const bars = useBottomBarsHeight();
  return bottom + (isInSheet ? 0 : bars) + 12;
};

export type SnackbarProps = {
  /**
   * Set if the snackbar is in a sheet or a `CoveringScreen`, because these cover the bars at the
   * bottom of the app.
   */
  isInSheet?: boolean;
  /** Closes the sheet, because it would cover the page that the button opens. */
  onLeave?: () => void;
};

type SwipeOptions = {
  /** Distance between the card and the bottom of the screen. */
  bottom: number;
  onHide: () => void;
  stopTimer: () => void;
  startTimer: () => void;
};

/** Lets the user swipe the card away in any direction. The timer stops during the swipe. */
const useSwipeToHide = ({bottom, onHide, stopTimer, startTimer}: SwipeOptions) => {
  const {width: windowWidth} = useWindowDimensions();
  /** Axis and direction are determined at the start of a drag and don't change until it ends. */
  const axis = useSharedValue<'x' | 'y'>('x');
  const direction = useSharedValue(1);
  const hasDirection = useSharedValue(false);
  const distance = useSharedValue(0);

  /** Returns the drag distance at which the card has disappeared. */
  const getHidingDistance = () => {
    'worklet';
    if (axis.value === 'x') {
      return windowWidth - LAYOUT_INDENT;
    }
    // The card disappears sooner on the way down, because the edge of the screen is closer.
    return direction.value > 0 ? 1.5 * bottom : 3 * bottom;
  };

  const pan = Gesture.Pan()
    .withTestId('snackbarSwipe')
    .onStart(() => {
      hasDirection.set(false);
      scheduleOnRN(stopTimer);
    })
    .onUpdate(({translationX, translationY}) => {
      // Determine the direction at the first movement, because browsers report the start of a drag
      // without a direction.
      if (!hasDirection.value && (translationX || translationY)) {
        hasDirection.set(true);
        axis.set(Math.abs(translationX) > Math.abs(translationY) ? 'x' : 'y');
        direction.set(Math.sign(axis.value === 'x' ? translationX : translationY));
      }
      const moved = (axis.value === 'x' ? translationX : translationY) * direction.value;
      distance.set(clamp(moved, 0, getHidingDistance()));
    })
    .onEnd(({velocityX, velocityY}) => {
      const isThrown = Math.max(Math.abs(velocityX), Math.abs(velocityY)) > THROWING_SPEED;
      if (isThrown || distance.value > getHidingDistance() / 2) {
        distance.set(withTiming(getHidingDistance(), {duration: MOVE_MS}));
        scheduleOnRN(onHide);
      } else {
        distance.set(withTiming(0, {duration: MOVE_MS}));
        scheduleOnRN(startTimer);
      }
    });

  const dragStyle = useAnimatedStyle(() => {
    const offset = distance.value * direction.value;
    return {
      opacity: 1 - distance.value / getHidingDistance(),
      transform: [
        {translateX: axis.value === 'x' ? offset : 0},
        {translateY: axis.value === 'y' ? offset : 0},
      ],
    };
  }, [bottom, windowWidth]);
  return {pan, dragStyle};
};

type CardProps = SnackbarProps & {data: SnackbarData; onHide: () => void};

const Card = ({data, onHide, isInSheet, onLeave}: CardProps) => {
  const {message, subtitle, icon, buttonTitle, buttonParams} = data;
  const {duration = TimeDelay.delay4000} = data.params ?? {};
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {width: windowWidth} = useWindowDimensions();
  const bottom = useBottom(isInSheet);
  useAnnouncement([message, subtitle].filter(Boolean).join('. '));
  // Prevents a second announcement while the card fades out.
  const content = useAnnounceOnce();

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stopTimer = () => clearTimeout(timer.current);
  const startTimer = () => {
    stopTimer();
    timer.current = setTimeout(onHide, duration);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: each message gets its own card
  useEffect(() => {
    startTimer();
    return stopTimer;
  }, []);

  const {pan, dragStyle} = useSwipeToHide({bottom, onHide, stopTimer, startTimer});

  return (
    <Animated.View
      style={[styles.place, {bottom}]}
      entering={SlideInDown.duration(MOVE_MS)}
      exiting={FadeOut.duration(MOVE_MS)}
      testID="snackbarPlace"
    >
      <GestureDetector gesture={pan}>
        <Animated.View
          style={[styles.card, {width: windowWidth - LAYOUT_INDENT}, dragStyle]}
          testID="snackbar"
        >
          <View ref={content} role="alert" style={styles.content}>
            {!!icon && (
              <View style={styles.icon}>
                <Icon name={icon} {...data.iconParams} isDarkMode={isDarkMode} />
              </View>
            )}
            <View style={styles.texts}>
              {!!message && (
                <FText style={styles.message} numberOfLines={2}>
                  {message}
                </FText>
              )}
              {!!subtitle && (
                <FText style={styles.subtitle} numberOfLines={2}>
                  {subtitle}
                </FText>
              )}
            </View>
          </View>
          {!!buttonTitle && (
            <TouchableOpacity
              style={styles.button}
              onPress={() => {
                onLeave?.();
                buttonParams?.onPress?.();
              }}
              accessibilityRole="button"
              accessibilityLabel={buttonTitle}
            >
              <FText style={styles.buttonText}>{buttonTitle}</FText>
            </TouchableOpacity>
          )}
        </Animated.View>
      </GestureDetector>
    </Animated.View>
  );
};

/** Short message at the bottom of the screen. A new message replaces the previous one. */
export const Snackbar = (props: SnackbarProps) => {
  const data = useAppSelector(({stuff}) => stuff.snackbarData);
  const dispatch = useAppDispatch();
  return (
    data && (
      <Card
        key={data.timestamp}
        {...props}
        data={data}
        onHide={() => dispatch(stuffActions.hideSnackbar())}
      />
    )
  );
};

const useStyles = themed(theme => ({
  place: {
    position: 'absolute',
    width: '100%',
    alignItems: 'center',
    zIndex: 100,
    pointerEvents: 'box-none',
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: MAX_WIDTH,
    minHeight: 56,
    maxHeight: 104,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: theme.isDarkMode ? Colors.white : Colors.grey76,
    boxShadow: `0 0 15px ${Colors.black12}`,
  },
  content: {flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: 12},
  icon: {marginRight: 8},
  texts: {flex: 1},
  message: {...Fonts.type.base14, color: theme.background},
  subtitle: {...Fonts.type.base14, color: theme.isDarkMode ? Colors.grey38 : Colors.grey24},
  button: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 6,
    backgroundColor: theme.isDarkMode ? Colors.grey8 : Colors.grey66,
  },
  buttonText: {...Fonts.type.bold14, color: theme.background},
}));
