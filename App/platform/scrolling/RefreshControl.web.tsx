import {turning} from 'App/platform/turning.web';
import {Colors} from 'App/theme/Colors';
import {
  type PropsWithChildren,
  type RefObject,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import {type RefreshControlProps, StyleSheet, View} from 'react-native';
import {notifyPullToRefresh} from './pullToRefresh';

const SIZE = 40;
/** Maximum distance between the ring and the top, in points. */
const MAX_DISTANCE = 88;
/** The ring's distance from the top while the page reloads. Shorter pulls don't reload it. */
const RESTING_DISTANCE = 56;
/** The ring turns at least this long after a pull, even if the page has reloaded sooner. */
const MIN_TURN_MS = 700;

const moveRing = (ring: View | null, distance: number, {isAnimated}: {isAnimated: boolean}) => {
  const {style} = ring as unknown as HTMLElement;
  style.transition = isAnimated ? 'transform 200ms, opacity 200ms' : 'none';
  style.transform = `translateY(${distance}px) rotate(${distance * 4}deg)`;
  style.opacity = String(Math.min(1, distance / RESTING_DISTANCE));
};

type PullHandlers = {
  canPull: () => boolean;
  /** Moves the ring to this distance from the top. */
  move: (distance: number, options: {isAnimated: boolean}) => void;
  /** Called when the finger lifts after it has pulled far enough. */
  refresh: () => void;
  /** Called when the finger lifts too early, or if the browser cancels the touch. */
  cancel: () => void;
};

/** Follows a finger that pulls down the page in `frame`. Returns a function that stops this. */
const followPulls = (frame: HTMLElement, {canPull, move, refresh, cancel}: PullHandlers) => {
  const page = frame.firstElementChild as HTMLElement;
  // Turn off the browser's own pull-to-refresh.
  page.style.overscrollBehaviorY = 'contain';
  /** Touch at the start of the pull. Undefined if the finger isn't pulling. */
  let start: Touch | undefined;
  /** Current distance between the ring and the top. */
  let distance = 0;
  const begin = ({touches}: TouchEvent) => {
    distance = 0;
    const canStart = touches.length === 1 && page.scrollTop <= 0 && canPull();
    start = canStart ? touches[0] : undefined;
  };
  const pull = ({touches: [touch]}: TouchEvent) => {
    if (!start || !touch) {
      return;
    }
    const down = touch.clientY - start.clientY;
    const isDownward = down >= Math.abs(touch.clientX - start.clientX);
    const isPulling = page.scrollTop <= 0 && (distance > 0 || isDownward);
    if (!isPulling) {
      // The finger scrolls the page, or a row of the page, instead of pulling.
      start = undefined;
      move(0, {isAnimated: true});
      return;
    }
    // The ring moves at half the finger's speed.
    distance = Math.min(MAX_DISTANCE, Math.max(0, down / 2));
    move(distance, {isAnimated: false});
  };
  const end = ({type}: TouchEvent) => {
    if (start && distance >= RESTING_DISTANCE && type === 'touchend') {
      refresh();
    } else if (start) {
      cancel();
    }
    start = undefined;
  };
  const listening = new AbortController();
  // Passive listeners don't delay scrolling.
  const options = {passive: true, signal: listening.signal};
  frame.addEventListener('touchstart', begin, options);
  frame.addEventListener('touchmove', pull, options);
  frame.addEventListener('touchend', end, options);
  frame.addEventListener('touchcancel', end, options);
  return () => listening.abort();
};

/**
 * A mouse can't pull the page down. Instead, turning the wheel up at the top shows the parts that
 * loaded too late to appear (`useWaitForParts`). Unlike a pull, this doesn't reload the page.
 */
const useWheelAtTop = (frame: RefObject<View | null>) =>
  useEffect(() => {
    const element = frame.current as unknown as HTMLElement;
    const page = element.firstElementChild as HTMLElement;
    const handleWheel = ({deltaX, deltaY}: WheelEvent) => {
      const isUpward = -deltaY > Math.abs(deltaX);
      if (isUpward && page.scrollTop <= 0) {
        notifyPullToRefresh();
      }
    };
    element.addEventListener('wheel', handleWheel, {passive: true});
    return () => element.removeEventListener('wheel', handleWheel);
  }, [frame]);

/**
 * Pull-to-refresh for browsers, which have none inside a page. The component of react-native-web
 * only renders its children.
 */
export const RefreshControl = (props: PropsWithChildren<RefreshControlProps>) => {
  const {refreshing, onRefresh, enabled = true, progressViewOffset = 0, children, style} = props;
  const frame = useRef<View>(null);
  const ring = useRef<View>(null);
  /** True for a moment after a pull, so that the ring turns even if the page reloads at once. */
  const [isReleased, setIsReleased] = useState(false);
  const isTurning = refreshing || isReleased;

  const resetRing = useEffectEvent(() =>
    moveRing(ring.current, isTurning ? RESTING_DISTANCE : 0, {isAnimated: true}),
  );
  const canPull = useEffectEvent(() => enabled && !isTurning);
  const refresh = useEffectEvent(() => {
    setIsReleased(true);
    notifyPullToRefresh();
    onRefresh?.();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: `resetRing` reads `isTurning`
  useEffect(() => resetRing(), [isTurning]);
  useEffect(() => {
    if (isReleased) {
      const timer = setTimeout(() => setIsReleased(false), MIN_TURN_MS);
      return () => clearTimeout(timer);
    }
  }, [isReleased]);

  useEffect(
    () =>
      followPulls(frame.current as unknown as HTMLElement, {
        canPull: () => canPull(),
        move: (distance, options) => moveRing(ring.current, distance, options),
        refresh: () => refresh(),
        cancel: () => resetRing(),
      }),
    [],
  );
  useWheelAtTop(frame);

  return (
    <View ref={frame} style={style}>
      {children}
      <View style={[styles.place, {top: progressViewOffset - SIZE}]} aria-hidden={!isTurning}>
        <View ref={ring} style={styles.badge} testID="refreshRing">
          <View style={[styles.ring, isTurning && turning]} />
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  place: {position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none'},
  badge: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: Colors.white,
    boxShadow: `0 1px 6px ${Colors.black38}`,
    opacity: 0,
  },
  ring: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2.5,
    borderColor: Colors.taviBlue,
    borderTopColor: Colors.transparent,
  },
});
