import {TouchableContent} from 'App/components/ui/layout/TouchableContainer';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  type DimensionValue,
  type LayoutChangeEvent,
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
  /** Called when a swipe or an arrow key changes the page, before the row has stopped. */
  onNear: (slot: number) => void;
  onScrollEnd: (slot: number) => void;
  /**
   * Called when a page gets or loses the keyboard focus, so that autoplay pauses. Only on the web.
   */
  onKeyboardFocusChange: (hasFocus: boolean) => void;
};

/**
 * A looped carousel is a long row with this many slots on each side of the initial page. Before the
 * user reaches the end, the row is laid out again around the current page.
 */
const LOOP_REACH = 500;
/**
 * Added to the row's scroll offset, in pixels. Android cuts off fractions of a pixel, so the row
 * could otherwise start one pixel before its page.
 */
const NUDGE = 0.1;
/** The row counts as stopped if it hasn't moved for this many milliseconds. */
const STILLNESS = 500;

const useRowLayout = ({slot, count, isLooped}: Pick<PagerProps, 'count' | 'isLooped' | 'slot'>) => {
  /**
   * `initialSlot` is the slot that the scroll view shows first. A new `viewKey` creates a new
   * scroll view.
   */
  const [layout, setLayout] = useState({width: 0, initialSlot: slot, viewKey: 0});
  const {width, initialSlot} = layout;
  const slotCount = isLooped ? 2 * LOOP_REACH + 1 : count;
  // Place the current page at the very left until the width is known, because the row can't scroll
  // to a page before that.
  const firstSlot = isLooped ? initialSlot - LOOP_REACH : 0;
  const leftmostSlot = width ? firstSlot : slot;
  return {
    ...layout,
    setLayout,
    slotCount,
    leftmostSlot,
    getOffset: (target: number) => (target - leftmostSlot) * width,
    // Use pixels as soon as the width is known. Native paging stops at whole pixels, but widths in
    // percent aren't rounded, so each page would stop a little further from its position.
    toWidth: (pages: number): DimensionValue =>
      width ? pages * width : `${(pages * 100) / slotCount}%`,
  };
};

/**
 * While the row moves, checks regularly whether it has stopped, and then calls `onStill`. Some
 * scroll views don't report the end of scrolling, for example while another screen is focused.
 */
const useStillnessCheck = (isMoving: boolean, offset: RefObject<number>, onStill: () => void) => {
  const handleStill = useEffectEvent(onStill);
  useEffect(() => {
    if (isMoving) {
      let lastOffset: number | undefined;
      const watch = setInterval(() => {
        if (offset.current === lastOffset) {
          handleStill();
        }
        lastOffset = offset.current;
      }, STILLNESS);
      return () => clearInterval(watch);
    }
  }, [isMoving, offset]);
};

type RowLayout = ReturnType<typeof useRowLayout>;

const useScrolling = (props: PagerProps, layout: RowLayout) => {
  const {slot, count, isLooped, isMoving, onNear, onScrollEnd} = props;
  const scroll = useRef<ScrollView>(null);
  const isFingerDown = useRef(false);
  /** Whether the user has swiped the row. Stays true until the row stops. */
  const isMovedByUser = useRef(false);
  /** Slot that the row shows or scrolls to. */
  const targetSlot = useRef(slot);
  const offset = useRef(0);
  const {width, initialSlot, viewKey, leftmostSlot, getOffset} = layout;

  /**
   * Lays out the row around a slot. After the first layout, this creates a new scroll view, because
   * an existing one can't jump beyond the end of its previous content.
   */
  const createLayout = (newWidth: number, newSlot: number) => {
    isFingerDown.current = false;
    isMovedByUser.current = false;
    targetSlot.current = newSlot;
    layout.setLayout({
      width: newWidth,
      initialSlot: newSlot,
      viewKey: width ? viewKey + 1 : viewKey,
    });
  };

  const scrollToSlot = useEffectEvent(() => {
    if (isMovedByUser.current) {
      // Don't interrupt the user's swipe.
      return;
    }
    if (width && targetSlot.current !== slot) {
      scroll.current?.scrollTo({x: getOffset(slot)});
    } else if (isMoving) {
      // Report the end here, because the row already shows this slot and no scroll event will
      // follow.
      onScrollEnd(slot);
    }
    targetSlot.current = slot;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them can start or end a page change
  useEffect(() => scrollToSlot(), [slot, isMoving, viewKey]);

  const handleScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    const position = leftmostSlot + Math.round(offset.current / width);
    // Ignore positions beyond the first and last page, which the user can reach on iOS.
    const nearest = isLooped ? position : Math.max(0, Math.min(position, count - 1));
    if (isMovedByUser.current && nearest !== targetSlot.current) {
      targetSlot.current = nearest;
      onNear(nearest);
    }
  };
  const finishMove = () => {
    isMovedByUser.current = false;
    // Lay out the loop again before the user reaches the end of the row.
    if (isLooped && Math.abs(targetSlot.current - initialSlot) > LOOP_REACH / 2) {
      createLayout(width, targetSlot.current);
    }
    onScrollEnd(targetSlot.current);
  };
  const handleEnd = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    handleScroll(event);
    // Ignore false reports. Native scroll views also report the end of scrolling when a touch or
    // another page change interrupts them, and Android reports some ends twice.
    const hasArrived = Math.abs(offset.current - getOffset(targetSlot.current)) < 1;
    if (hasArrived && !isFingerDown.current && (isMovedByUser.current || isMoving)) {
      finishMove();
    }
  };

  useStillnessCheck(isMoving, offset, () => {
    if (!isFingerDown.current) {
      scroll.current?.scrollTo({x: getOffset(targetSlot.current)});
      finishMove();
    }
  });

  const handlers = {
    onLayout: ({nativeEvent}: LayoutChangeEvent) => {
      const {width: newWidth} = nativeEvent.layout;
      if (newWidth && newWidth !== width) {
        createLayout(newWidth, slot);
      }
    },
    onScrollBeginDrag: () => {
      isFingerDown.current = true;
      isMovedByUser.current = true;
      props.onDragStart();
    },
    onScroll: handleScroll,
    onScrollEndDrag: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      isFingerDown.current = false;
      props.onDragEnd?.();
      const {contentOffset, targetContentOffset} = event.nativeEvent;
      // Handle the end here if the user lets go exactly at a page's position, because no momentum
      // event follows.
      if (targetContentOffset?.x === contentOffset.x) {
        handleEnd(event);
      }
    },
    onMomentumScrollEnd: handleEnd,
  };
  return [scroll, handlers] as const;
};

export const Pager = (props: PagerProps) => {
  const {slot: currentSlot} = props;
  const layout = useRowLayout(props);
  const {width, initialSlot, viewKey, slotCount, leftmostSlot, getOffset, toWidth} = layout;
  const [scroll, handlers] = useScrolling(props, layout);
  const startOffset = getOffset(initialSlot);

  return (
    <ScrollView
      key={viewKey}
      ref={scroll}
      horizontal
      pagingEnabled
      directionalLockEnabled
      scrollEnabled={props.canSwipe}
      showsHorizontalScrollIndicator={false}
      // A tap on the status bar of an iPhone must scroll the screen around the carousel, not the
      // carousel.
      scrollsToTop={false}
      scrollEventThrottle={16}
      // Android cuts off fractions of a pixel, so add a little to every offset except 0.
      contentOffset={{x: startOffset ? startOffset + NUDGE : 0, y: 0}}
      style={styles.row}
      contentContainerStyle={{width: width ? slotCount * width : `${slotCount * 100}%`}}
      {...handlers}
      testID="carouselScroll"
    >
      {props.pages.map(({index, slot, content}, order) => (
        <TouchableContent
          key={index}
          style={{
            width: toWidth(1),
            // Only some pages are rendered, so they would all be at the start of the row. Move each
            // page to its own slot.
            left: toWidth(slot - (leftmostSlot + order)),
          }}
          aria-hidden={slot !== currentSlot}
          importantForAccessibility={slot === currentSlot ? 'auto' : 'no-hide-descendants'}
        >
          {content}
        </TouchableContent>
      ))}
    </ScrollView>
  );
};

// Don't clip pages here. `Carousel` clips them, unless its `style` makes them visible.
const styles = StyleSheet.create({row: {overflow: 'visible'}});
