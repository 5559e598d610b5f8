import {TimeDelay} from 'App/config/TimeDelay';
import {getScreenSize} from 'App/theme/screenSize';
import {
  Children,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {Platform, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {Bullets} from './Bullets';

export type CarouselHandle = {
  animateToPage: (page: number) => void;
  /** Does nothing on the last page, unless the carousel is looped. */
  handleAnimateNextPage: () => void;
};

type CarouselProps = {
  /** The pages. */
  children?: ReactNode;
  ref?: Ref<CarouselHandle>;
  /** Shown at the start, and again when the number of pages changes. */
  currentPage?: number;
  autoplay?: boolean;
  /** Rest on each page during autoplay. */
  delay?: number;
  isLooped?: boolean;
  /** Autoplay goes on from the last page to the first, past all between. */
  isRewound?: boolean;
  /** Page dots. */
  bullets?: boolean;
  typeDot?: 'default' | 'opaque';
  containerBulletStyle?: StyleProp<ViewStyle>;
  /** Off: pages change only by code. */
  swipe?: boolean;
  /** Without a height, the highest page gives it. */
  style?: StyleProp<ViewStyle>;
  /** Pages far out of sight stay drawn too. */
  withoutRemoveClipped?: boolean;
  /** Pages on either side that are drawn before any is turned: 0 keeps long lists of carousels quick. */
  readyPages?: number;
  /** Lies over the pages. */
  renderButton?: () => ReactNode;
  /** The carousel has come to rest, maybe where it was before. */
  onAnimateNextPage?: (page: number, previousPage: number) => void;
  /** Another page has come nearer than the last one. */
  onPageBeingChanged?: (page: number) => void;
  onScrollBeginDrag?: () => void;
  onScrollEndDrag?: () => void;
  onLayout?: () => void;
  testID?: string;
};

const MOVE = {duration: 300, easing: Easing.out(Easing.cubic)};
/** A flick carries the page on as far as the finger would have come in this time. */
const FLICK_SECONDS = 0.2;
/** How much a page follows the finger where there is no further one. */
const RESISTANCE = 0.3;
/** Pages that are drawn on either side once they are turned, to be there when they are needed. */
const READY_PAGES = 2;

const toPage = (position: number, count: number) => {
  'worklet';
  return ((position % count) + count) % count;
};

/** Pages from the current one, the shorter way round in a loop. */
const getDistance = (index: number, position: number, count: number, isLooped: boolean) => {
  'worklet';
  const distance = index - position;
  return isLooped ? toPage(distance + count / 2, count) - count / 2 : distance;
};

type PageWatcherProps = {position: SharedValue<number>; onChange: (slot: number) => void};

/** Tells which whole position is the nearest. */
const PageWatcher = ({position, onChange}: PageWatcherProps) => {
  useAnimatedReaction(
    () => Math.round(position.value),
    (nearest, previous) => {
      if (nearest !== previous) {
        scheduleOnRN(onChange, nearest);
      }
    },
  );
  return null;
};

/** Shows its children as pages, one at a time. */
export const Carousel = ({
  children,
  ref,
  currentPage = 0,
  delay = TimeDelay.delay4000,
  autoplay = false,
  isLooped = false,
  swipe = true,
  readyPages = READY_PAGES,
  ...props
}: CarouselProps) => {
  const pages = Children.toArray(children);
  const count = pages.length;
  const startPage = Math.max(0, Math.min(currentPage, count - 1));

  /** In pages. In a loop it runs on past the last one. */
  const position = useSharedValue(startPage);
  const dragStart = useSharedValue(startPage);
  const width = useSharedValue(getScreenSize().width);
  /** The nearest whole position, and the page that stands there. */
  const [slot, setSlot] = useState(startPage);
  const page = toPage(slot, count || 1);
  const [isLeafedThrough, setIsLeafedThrough] = useState(false);
  const restingPage = useRef(startPage);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const settle = (index: number) => {
    const previousPage = restingPage.current;
    restingPage.current = index;
    startTimer();
    props.onAnimateNextPage?.(index, previousPage);
  };

  const moveTo = (target: number) => {
    'worklet';
    position.value = withTiming(target, MOVE, isFinished => {
      if (isFinished) {
        scheduleOnRN(settle, toPage(target, count));
      }
    });
  };

  const turnTo = (target: number) => {
    setIsLeafedThrough(true);
    moveTo(target);
  };
  const moveToNext = () => {
    const next = Math.round(position.value) + 1;
    if (count > 1 && (isLooped || next < count)) {
      turnTo(next);
    }
  };

  const stopTimer = () => clearTimeout(timer.current);
  const startTimer = () => {
    stopTimer();
    if (autoplay) {
      timer.current = setTimeout(() => advance(), delay);
    }
  };
  const advance = useEffectEvent(() => {
    const isAtEnd = Math.round(position.value) === count - 1;
    if (props.isRewound && isAtEnd && count > 1) {
      turnTo(0);
    } else {
      moveToNext();
    }
  });

  const hasDragged = useRef(false);
  const beginTouch = () => {
    hasDragged.current = false;
    stopTimer();
  };
  const beginDrag = () => {
    hasDragged.current = true;
    setIsLeafedThrough(true);
    props.onScrollBeginDrag?.();
  };
  const endDrag = () => props.onScrollEndDrag?.();

  const pan = Gesture.Pan()
    .enabled(swipe && count > 1)
    // Leaves vertical drags to the page around.
    .activeOffsetX([-10, 10])
    .failOffsetY([-15, 15])
    .onBegin(() => scheduleOnRN(beginTouch))
    .onStart(() => {
      cancelAnimation(position);
      dragStart.value = position.value;
      scheduleOnRN(beginDrag);
    })
    .onUpdate(({translationX}) => {
      const target = dragStart.value - translationX / width.value;
      const nearest = isLooped ? target : Math.max(0, Math.min(target, count - 1));
      position.value = nearest + (target - nearest) * RESISTANCE;
    })
    .onEnd(({velocityX}) => {
      const from = Math.round(dragStart.value);
      const aim = Math.round(position.value - (velocityX * FLICK_SECONDS) / width.value);
      const target = Math.max(from - 1, Math.min(aim, from + 1));
      moveTo(isLooped ? target : Math.max(0, Math.min(target, count - 1)));
      scheduleOnRN(endDrag);
    })
    .onFinalize(() => scheduleOnRN(startTimer));

  const place = useAnimatedStyle(() => ({
    transform: [{translateX: -position.value * width.value}],
  }));

  const placeAtStart = useEffectEvent(() => {
    if (restingPage.current !== startPage) {
      restingPage.current = startPage;
      position.value = startPage;
      setSlot(startPage);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another number of pages starts anew
  useEffect(() => placeAtStart(), [count]);

  const restartTimer = useEffectEvent(startTimer);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them changes what the timer does
  useEffect(() => {
    restartTimer();
    return () => clearTimeout(timer.current);
  }, [autoplay, delay, count]);

  const reportedPage = useRef(page);
  const reportPage = useEffectEvent(() => props.onPageBeingChanged?.(page));
  useEffect(() => {
    if (reportedPage.current !== page) {
      reportedPage.current = page;
      reportPage();
    }
  }, [page]);

  const animateToPage = (target: number) => {
    const current = Math.round(position.value);
    turnTo(
      isLooped
        ? current + getDistance(toPage(target, count), toPage(current, count), count, true)
        : Math.max(0, Math.min(target, count - 1)),
    );
  };
  useImperativeHandle(ref, () => ({animateToPage, handleAnimateNextPage: moveToNext}));

  const row = useRef<View>(null);
  useEffect(() => {
    if (Platform.OS !== 'web') {
      return;
    }
    // A browser takes a drag with the mouse for a press too.
    const element = row.current as unknown as HTMLElement;
    const ignoreDrag = (event: Event) => hasDragged.current && event.stopPropagation();
    element.addEventListener('click', ignoreDrag, true);
    return () => element.removeEventListener('click', ignoreDrag, true);
  }, []);

  // In a loop of two each page is the next on both sides.
  const places = isLooped && count === 2 ? [...pages, ...pages] : pages;
  const reach = isLeafedThrough ? READY_PAGES : readyPages;
  const drawnPages = places.flatMap((content, index) => {
    const distance = getDistance(index, toPage(slot, places.length), places.length, isLooped);
    return props.withoutRemoveClipped || Math.abs(distance) <= reach
      ? {content, index, distance}
      : [];
  });

  return (
    <View
      style={[styles.carousel, props.style]}
      onLayout={({nativeEvent: {layout}}) => {
        width.value = layout.width;
        props.onLayout?.();
      }}
      testID={props.testID ?? 'carouselContainer'}
    >
      <GestureDetector gesture={pan} touchAction="pan-y">
        <View ref={row} style={styles.touched} collapsable={false} testID="carouselScroll">
          <Animated.View style={[styles.row, place]}>
            {drawnPages.map(({content, index, distance}, order) => (
              <View
                key={index}
                // The row has put the page `order` widths to the right already.
                style={[styles.page, {left: `${(slot + distance - order) * 100}%`}]}
                aria-hidden={distance !== 0}
                importantForAccessibility={distance ? 'no-hide-descendants' : 'auto'}
              >
                {content}
              </View>
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
      {props.bullets && count > 1 && (
        <View style={[styles.bullets, props.containerBulletStyle]}>
          <Bullets
            currentPage={page}
            maxPage={count}
            dotType={props.typeDot}
            onChangePage={animateToPage}
          />
        </View>
      )}
      {props.renderButton?.()}
      {(isLeafedThrough || readyPages > 0) && (
        <PageWatcher position={position} onChange={setSlot} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  carousel: {overflow: 'hidden'},
  touched: {flexGrow: 1},
  row: {flexDirection: 'row', flexGrow: 1},
  page: {width: '100%', flexShrink: 0},
  bullets: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
});
