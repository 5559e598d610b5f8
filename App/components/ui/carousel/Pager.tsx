import {TouchableContent} from 'App/components/ui/layout/TouchableContainer';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {type ReactNode, useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  type DimensionValue,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
} from 'react-native';

export type PagerProps = {
  /**
   * Pages to render, in any order. `slot` is the position in the row. In a loop, it can be negative
   * or exceed the number of pages.
   */
  pages: {index: number; slot: number; content: ReactNode}[];
  /** Position of the page to show. The row scrolls there when it changes. */
  slot: number;
  /** Number of pages. Outside a loop, slots range from 0 to `count - 1`. */
  count: number;
  isLooped: boolean;
  canSwipe: boolean;
  /** True from the start of a swipe or page change until `onScrollEnd`. */
  isMoving: boolean;
  onDragStart: () => void;
  onDragEnd?: () => void;
  /** Called when the user has moved another slot closer to the middle than the current one. */
  onNear: (slot: number) => void;
  onScrollEnd: (slot: number) => void;
  /**
   * Called when a page gets or loses the keyboard focus, so that autoplay pauses. Only on the web.
   */
  onHold: (isHeld: boolean) => void;
};

/**
 * Number of slots on each side of a loop's start. Before the user reaches the end, the row is laid
 * out again around the current page.
 */
const LOOP_REACH = 500;
/**
 * Android cuts off fractions of a pixel. Without this addition, the row could start one pixel
 * before its page.
 */
const NUDGE = 0.1;
/** The row counts as stopped if it hasn't moved for this many milliseconds. */
const STILLNESS = 500;

/** Row of pages with native scrolling. */
export const Pager = ({
  slot,
  count,
  isLooped,
  isMoving,
  onNear,
  onScrollEnd,
  ...props
}: PagerProps) => {
  const scroll = useRef<ScrollView>(null);
  /** Whether the user's finger is dragging the row. */
  const isHeld = useRef(false);
  /** Whether the user has dragged the row since it last stopped. */
  const isDragged = useRef(false);
  /** Slot that the row shows or scrolls to. */
  const targetSlot = useRef(slot);
  const offset = useRef(0);
  /** `start` is the slot that the scroll view shows first. A new `edition` replaces the view. */
  const [{width, start, edition}, setLayout] = useState({width: 0, start: slot, edition: 0});
  const slotCount = isLooped ? 2 * LOOP_REACH + 1 : count;
  // Offsets depend on the width. Until the width is known, the current page is at the very left.
  const firstSlot = width ? (isLooped ? start - LOOP_REACH : 0) : slot;
  const getOffset = (target: number) => (target - firstSlot) * width;
  // Native paging stops at whole pixels. Widths in percent aren't rounded, so pages would drift
  // away from these positions.
  const getLength = (pages: number): DimensionValue =>
    width ? pages * width : `${(pages * 100) / slotCount}%`;

  /**
   * Lays out the row in a new scroll view, because an existing one can't jump beyond the end of its
   * previous content.
   */
  const createLayout = (newWidth: number, newStart: number) => {
    isHeld.current = false;
    isDragged.current = false;
    targetSlot.current = newStart;
    setLayout({width: newWidth, start: newStart, edition: width ? edition + 1 : edition});
  };

  const scrollToSlot = useEffectEvent(() => {
    if (isDragged.current) {
      // The user decides where the row stops.
      return;
    }
    if (width && targetSlot.current !== slot) {
      scroll.current?.scrollTo({x: getOffset(slot)});
    } else if (isMoving) {
      // The row already shows this slot, so no scroll event will report the end.
      onScrollEnd(slot);
    }
    targetSlot.current = slot;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them can start or end a page change
  useEffect(() => scrollToSlot(), [slot, isMoving, edition]);

  const handleScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    const position = firstSlot + Math.round(offset.current / width);
    // On iOS, the user can pull the row past its ends.
    const nearest = isLooped ? position : Math.max(0, Math.min(position, count - 1));
    if (isDragged.current && nearest !== targetSlot.current) {
      targetSlot.current = nearest;
      onNear(nearest);
    }
  };
  const finishMove = () => {
    isDragged.current = false;
    // Far from its start, lay out the loop again around the current page.
    if (isLooped && Math.abs(targetSlot.current - start) > LOOP_REACH / 2) {
      createLayout(width, targetSlot.current);
    }
    onScrollEnd(targetSlot.current);
  };
  const handleEnd = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    handleScroll(event);
    // Native scroll views also report an end when a touch or another page change interrupts them.
    // Android reports some ends twice.
    const hasArrived = Math.abs(offset.current - getOffset(targetSlot.current)) < 1;
    if (hasArrived && !isHeld.current && (isDragged.current || isMoving)) {
      finishMove();
    }
  };

  // Some ends aren't reported at all, for example while another screen is focused. Check regularly
  // whether the row has stopped.
  const checkStillness = useEffectEvent((lastOffset?: number) => {
    if (!isHeld.current && offset.current === lastOffset) {
      scroll.current?.scrollTo({x: getOffset(targetSlot.current)});
      finishMove();
    }
    return offset.current;
  });
  useEffect(() => {
    if (isMoving) {
      let lastOffset: number | undefined;
      const watch = setInterval(() => {
        lastOffset = checkStillness(lastOffset);
      }, STILLNESS);
      return () => clearInterval(watch);
    }
  }, [isMoving]);

  return (
    <ScrollView
      key={edition}
      ref={scroll}
      horizontal
      pagingEnabled
      directionalLockEnabled
      scrollEnabled={props.canSwipe}
      showsHorizontalScrollIndicator={false}
      // Otherwise a tap on the status bar of an iPhone wouldn't scroll the screen around the
      // carousel.
      scrollsToTop={false}
      scrollEventThrottle={16}
      contentOffset={{x: getOffset(start) && getOffset(start) + NUDGE, y: 0}}
      style={styles.row}
      contentContainerStyle={{width: width ? slotCount * width : `${slotCount * 100}%`}}
      onLayout={({nativeEvent: {layout}}) => {
        if (layout.width && layout.width !== width) {
          createLayout(layout.width, slot);
        }
      }}
      onScrollBeginDrag={() => {
        isHeld.current = true;
        isDragged.current = true;
        props.onDragStart();
      }}
      onScroll={handleScroll}
      onScrollEndDrag={event => {
        isHeld.current = false;
        props.onDragEnd?.();
        const {contentOffset, targetContentOffset} = event.nativeEvent;
        // If the user lets go exactly at a page's position, no momentum event follows.
        if (targetContentOffset?.x === contentOffset.x) {
          handleEnd(event);
        }
      }}
      onMomentumScrollEnd={handleEnd}
      testID="carouselScroll"
    >
      {props.pages.map(({index, content, ...page}, order) => (
        <TouchableContent
          key={index}
          style={{
            width: getLength(1),
            // The row's layout already places the page `order` widths to the right.
            left: getLength(page.slot - firstSlot - order),
          }}
          aria-hidden={page.slot !== slot}
          importantForAccessibility={page.slot === slot ? 'auto' : 'no-hide-descendants'}
        >
          {content}
        </TouchableContent>
      ))}
    </ScrollView>
  );
};

// The carousel around the row decides whether to clip pages that stick out.
const styles = StyleSheet.create({row: {overflow: 'visible'}});
