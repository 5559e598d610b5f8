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
  children?: ReactNode;
  ref?: Ref<CarouselHandle>;
  /** Initial page. The carousel returns to it when the number of pages changes. */
  currentPage?: number;
  autoplay?: boolean;
  /** Time on each page during autoplay, in milliseconds. */
  delay?: number;
  isLooped?: boolean;
  /** After the last page, autoplay scrolls back to the first one. */
  isRewound?: boolean;
  /** Shows page dots. */
  bullets?: boolean;
  typeDot?: 'default' | 'opaque';
  containerBulletStyle?: StyleProp<ViewStyle>;
  /** If false, users can't swipe to another page. */
  swipe?: boolean;
  /** Without a height, the carousel is as high as the highest page that is rendered. */
  style?: StyleProp<ViewStyle>;
  /** Renders all pages, even those far from the visible one. */
  withoutRemoveClipped?: boolean;
  /**
   * Number of pages to render on each side until the carousel first moves. With 0, long lists of
   * carousels render faster.
   */
  readyPages?: number;
  /**
   * Set this while another screen covers the carousel, so that only the visible page is rendered.
   */
  isCovered?: boolean;
  /** Rendered on top of the pages. */
  renderButton?: () => ReactNode;
  /** Called when the carousel stops moving, even if it is still on the same page. */
  onAnimateNextPage?: (page: number, previousPage: number) => void;
  /**
   * Called when the current page changes: halfway through a swipe, or at the start of an animation.
   */
  onPageBeingChanged?: (page: number) => void;
  onScrollBeginDrag?: () => void;
  onScrollEndDrag?: () => void;
  onLayout?: () => void;
  testID?: string;
};

/**
 * Number of pages to render on each side once the carousel has started to move, so that they are
 * ready for the next swipe.
 */
const READY_PAGES = 2;

/** Returns the page in a slot. In a loop, slots can be negative or exceed the number of pages. */
const toPage = (slot: number, count: number) => ((slot % count) + count) % count;

/**
 * Returns how many pages `page` is after `current`, or a negative number if it is before. In a
 * loop, takes the shorter way round.
 */
const getDistance = (page: number, current: number, count: number, isLooped: boolean) =>
  isLooped
    ? toPage(page - current + Math.floor(count / 2), count) - Math.floor(count / 2)
    : page - current;

const useRowState = (count: number, startPage: number) => {
  const [state, setState] = useState({
    count,
    /**
     * Position in the row of the visible page, or of the page that the carousel is moving to. In a
     * loop, positions continue after the last page.
     */
    slot: startPage,
    /** Position of the page where the row last stopped. */
    restingSlot: startPage,
    isMoving: false,
    hasChangedPage: false,
  });
  if (state.count !== count) {
    setState({...state, count, slot: startPage, restingSlot: startPage, isMoving: false});
  }
  return [state, setState] as const;
};

/**
 * Returns the pages with their slots in the row. In a loop, a page has many possible slots. This
 * returns the one nearest to `currentSlot`.
 */
const placePages = (pages: readonly ReactNode[], currentSlot: number, isLooped: boolean) => {
  // In a loop of two pages, render each page twice, because it is both the previous and the next
  // page.
  const placed = isLooped && pages.length === 2 ? [...pages, ...pages] : pages;
  const currentIndex = toPage(currentSlot, placed.length);
  return placed.map((content, index) => {
    const distance = getDistance(index, currentIndex, placed.length, isLooped);
    return {content, index, slot: currentSlot + distance};
  });
};

/**
 * Shows its children as pages, one at a time. By default, only the visible page and those near it
 * are rendered.
 */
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
  const clampPage = (page: number) => Math.max(0, Math.min(page, count - 1));

  const [state, setState] = useRowState(count, clampPage(currentPage));
  const [hasKeyboardFocus, setHasKeyboardFocus] = useState(false);
  const {slot, restingSlot, isMoving} = state;
  const page = toPage(slot, count || 1);

  const turnTo = (target: number) => {
    setState(previous => ({...previous, slot: target, isMoving: true, hasChangedPage: true}));
    const nextPage = toPage(target, count);
    if (nextPage !== page) {
      props.onPageBeingChanged?.(nextPage);
    }
  };
  const handleScrollEnd = (target: number) => {
    setState(previous => ({...previous, slot: target, restingSlot: target, isMoving: false}));
    props.onAnimateNextPage?.(toPage(target, count), toPage(restingSlot, count));
  };

  const animateToPage = (target: number) => {
    if (!isLooped) {
      turnTo(clampPage(target));
      return;
    }
    // If both ways round the loop are equally long, `getDistance` returns a negative number.
    // Measure from the target page back to the current one, so that the carousel moves forward.
    const distanceBack = getDistance(page, toPage(target, count), count, isLooped);
    turnTo(slot - distanceBack);
  };
  const handleAnimateNextPage = () => {
    if (count > 1 && (isLooped || page < count - 1)) {
      turnTo(slot + 1);
    }
  };
  useImperativeHandle(ref, () => ({animateToPage, handleAnimateNextPage}));

  /** Shows the next page during autoplay. */
  const advance = () => {
    if (props.isRewound && page === count - 1) {
      // Return to the first page.
      turnTo(slot - page);
    } else {
      handleAnimateNextPage();
    }
  };

  const nearbyCount = state.hasChangedPage ? READY_PAGES : readyPages;
  /** Number of pages to render on each side of the visible one. */
  const preloadCount = props.isCovered ? 0 : nearbyCount;
  // While the row moves, also render the pages between its last position and its target.
  const firstSlot = Math.min(restingSlot, slot - preloadCount);
  const lastSlot = Math.max(restingSlot, slot + preloadCount);
  const renderedPages = placePages(pages, slot, isLooped).filter(
    placed => props.withoutRemoveClipped || (placed.slot >= firstSlot && placed.slot <= lastSlot),
  );

  return (
    <View
      style={[styles.carousel, props.style]}
      onLayout={props.onLayout}
      testID={props.testID ?? 'carouselContainer'}
    >
      <Pager
        pages={renderedPages}
        slot={slot}
        count={count}
        isLooped={isLooped}
        // Allow swipes even on a single page. Otherwise a swipe would press the page.
        canSwipe={swipe && count > 0}
        isMoving={isMoving}
        onDragStart={() => {
          // Mark the row as moving, but don't change the page yet.
          turnTo(slot);
          props.onScrollBeginDrag?.();
        }}
        onDragEnd={props.onScrollEndDrag}
        onNear={turnTo}
        onScrollEnd={handleScrollEnd}
        onKeyboardFocusChange={setHasKeyboardFocus}
      />
      {props.bullets && count > 1 && (
        <View style={[styles.bullets, props.containerBulletStyle]}>
          <Bullets
            currentPage={page}
            maxPage={count}
            dotType={props.typeDot}
            onChangePage={animateToPage}
            // Static dots render faster. Carousels in long lists use them until they first move.
            isStatic={preloadCount < READY_PAGES}
          />
        </View>
      )}
      {props.renderButton?.()}
      {autoplay && !hasKeyboardFocus && count > 1 && !isMoving && (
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
