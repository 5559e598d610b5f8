import {TimeDelay} from 'App/config/TimeDelay';
import {Children, type ReactNode, type Ref, useImperativeHandle, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Bullets} from './Bullets';
import {Pager} from './Pager';
import {Timer} from './Timer';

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
  /** Keeps no page but the one in sight. */
  isCovered?: boolean;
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

/** Pages that are drawn on either side once they are turned, to be there when they are needed. */
const READY_PAGES = 2;

const toPage = (slot: number, count: number) => ((slot % count) + count) % count;

/** Pages from the current one, the shorter way round in a loop. */
const getDistance = (index: number, slot: number, count: number, isLooped: boolean) =>
  isLooped
    ? toPage(index - slot + Math.floor(count / 2), count) - Math.floor(count / 2)
    : index - slot;

/** Shows its children as pages, one at a time. */
export const Carousel = ({
  children,
  ref,
  currentPage = 0,
  delay = TimeDelay.delay4000,
  autoplay = false,
  swipe = true,
  readyPages = READY_PAGES,
  ...props
}: CarouselProps) => {
  const pages = Children.toArray(children);
  const count = pages.length;
  const isLooped = !!props.isLooped && count > 1;
  const toInside = (page: number) => Math.max(0, Math.min(page, count - 1));

  const startPage = toInside(currentPage);
  const [state, setState] = useState({
    count,
    /** The place in the row that is shown, or will be soon. In a loop it runs on past the last page. */
    slot: startPage,
    restingSlot: startPage,
    isMoving: false,
    isLeafedThrough: false,
  });
  const [isHeld, hold] = useState(false);
  if (state.count !== count) {
    setState({...state, count, slot: startPage, restingSlot: startPage, isMoving: false});
  }
  const {slot, restingSlot, isMoving} = state;
  const page = toPage(slot, count || 1);

  const turnTo = (target: number) => {
    setState(known => ({...known, slot: target, isMoving: true, isLeafedThrough: true}));
    const nextPage = toPage(target, count);
    if (nextPage !== page) {
      props.onPageBeingChanged?.(nextPage);
    }
  };
  const rest = (target: number) => {
    setState(known => ({...known, slot: target, restingSlot: target, isMoving: false}));
    props.onAnimateNextPage?.(toPage(target, count), toPage(restingSlot, count));
  };

  const animateToPage = (target: number) =>
    turnTo(
      isLooped ? slot - getDistance(page, toPage(target, count), count, true) : toInside(target),
    );
  const handleAnimateNextPage = () => {
    if (count > 1 && (isLooped || page < count - 1)) {
      turnTo(slot + 1);
    }
  };
  useImperativeHandle(ref, () => ({animateToPage, handleAnimateNextPage}));

  const advance = () => {
    if (props.isRewound && page === count - 1) {
      turnTo(slot - page);
    } else {
      handleAnimateNextPage();
    }
  };

  // In a loop of two each page is the next on both sides.
  const places = isLooped && count === 2 ? [...pages, ...pages] : pages;
  const reach = props.isCovered ? 0 : state.isLeafedThrough ? READY_PAGES : readyPages;
  const drawnPages = places.flatMap((content, index) => {
    const place = slot + getDistance(index, toPage(slot, places.length), places.length, isLooped);
    const isNear =
      place >= Math.min(restingSlot, slot - reach) && place <= Math.max(restingSlot, slot + reach);
    return isNear || props.withoutRemoveClipped ? {content, index, slot: place} : [];
  });

  return (
    <View
      style={[styles.carousel, props.style]}
      onLayout={props.onLayout}
      testID={props.testID ?? 'carouselContainer'}
    >
      <Pager
        pages={drawnPages}
        slot={slot}
        count={count}
        isLooped={isLooped}
        // Where there is nothing to turn, a swipe still isn't a press.
        canSwipe={swipe && count > 0}
        isMoving={isMoving}
        onDragStart={() => {
          turnTo(slot);
          props.onScrollBeginDrag?.();
        }}
        onDragEnd={props.onScrollEndDrag}
        onNear={turnTo}
        onRest={rest}
        onHold={hold}
      />
      {props.bullets && count > 1 && (
        <View style={[styles.bullets, props.containerBulletStyle]}>
          <Bullets
            currentPage={page}
            maxPage={count}
            dotType={props.typeDot}
            onChangePage={animateToPage}
            isStill={reach < READY_PAGES}
          />
        </View>
      )}
      {props.renderButton?.()}
      {autoplay && !isHeld && count > 1 && !isMoving && (
        <Timer key={count} delay={delay} onEnd={advance} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  carousel: {overflow: 'hidden'},
  bullets: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
});
