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
  /** Those to draw, in any order. A slot is a page's place in the row, as far from 0 as it is wide. */
  pages: {index: number; slot: number; content: ReactNode}[];
  /** The one to show. The row glides there when another is given. */
  slot: number;
  /** How many slots there are, from 0 on; a loop has no ends. */
  count: number;
  isLooped: boolean;
  canSwipe: boolean;
  /** From the first touch or turn until `onRest`. */
  isMoving: boolean;
  onDragStart: () => void;
  onDragEnd?: () => void;
  /** A drag has brought another slot nearer. */
  onNear: (slot: number) => void;
  onRest: (slot: number) => void;
  /** The keyboard has come to a page, and wants it to stay, or has gone again. Phones have none. */
  onHold: (isHeld: boolean) => void;
};

/** Slots on either side of a loop's start. Where they end, the loop is laid out anew. */
const LOOP_REACH = 500;
/** Android cuts off fractions of a pixel: without this, a place may lie one pixel too far left. */
const NUDGE = 0.1;
/** After so long at one place the row counts as resting there. */
const STILLNESS = 500;

/** A row of pages, which phones scroll by themselves. */
export const Pager = ({slot, count, isLooped, isMoving, onNear, onRest, ...props}: PagerProps) => {
  const scroll = useRef<ScrollView>(null);
  /** The finger is on the row. */
  const isHeld = useRef(false);
  /** The finger has moved the row, which hasn't come to rest since. */
  const isDragged = useRef(false);
  /** The slot where the row stands or goes. */
  const aim = useRef(slot);
  const offset = useRef(0);
  const [{width, start, edition}, setLayout] = useState({width: 0, start: slot, edition: 0});
  const places = isLooped ? 2 * LOOP_REACH + 1 : count;
  // Only a known width tells how far to scroll: until then the page in sight lies at the very left.
  const first = width ? (isLooped ? start - LOOP_REACH : 0) : slot;
  const getOffset = (place: number) => (place - first) * width;
  // Phones page by whole pixels, from which shares of an unrounded width would drift away.
  const getLength = (pages: number): DimensionValue =>
    width ? pages * width : `${(pages * 100) / places}%`;

  /** Only a new scroll view can start anywhere: one that is there stops at the end of what it held so far. */
  const layOut = (newWidth: number, newStart: number) => {
    isHeld.current = false;
    isDragged.current = false;
    aim.current = newStart;
    setLayout({width: newWidth, start: newStart, edition: width ? edition + 1 : edition});
  };

  const glide = useEffectEvent(() => {
    if (isDragged.current) {
      return;
    }
    if (width && aim.current !== slot) {
      scroll.current?.scrollTo({x: getOffset(slot)});
    } else if (isMoving) {
      onRest(slot);
    }
    aim.current = slot;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may start a turn, or end one
  useEffect(() => glide(), [slot, isMoving, edition]);

  const follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    const place = first + Math.round(offset.current / width);
    // iPhones pull the row past its ends.
    const nearest = isLooped ? place : Math.max(0, Math.min(place, count - 1));
    if (isDragged.current && nearest !== aim.current) {
      aim.current = nearest;
      onNear(nearest);
    }
  };
  const rest = () => {
    isDragged.current = false;
    if (isLooped && Math.abs(aim.current - start) > LOOP_REACH / 2) {
      layOut(width, aim.current);
    }
    onRest(aim.current);
  };
  const handleEnd = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    follow(event);
    // Phones call it an end too when a finger or another turn breaks in, and Android tells of some twice.
    const hasArrived = Math.abs(offset.current - getOffset(aim.current)) < 1;
    if (hasArrived && !isHeld.current && (isDragged.current || isMoving)) {
      rest();
    }
  };

  // They don't tell of each end either, such as while another screen is in sight.
  const checkStillness = useEffectEvent((lastOffset?: number) => {
    if (!isHeld.current && offset.current === lastOffset) {
      scroll.current?.scrollTo({x: getOffset(aim.current)});
      rest();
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
      // The status bar takes the page around to its top.
      scrollsToTop={false}
      scrollEventThrottle={16}
      contentOffset={{x: getOffset(start) && getOffset(start) + NUDGE, y: 0}}
      style={styles.row}
      contentContainerStyle={{width: width ? places * width : `${places * 100}%`}}
      onLayout={({nativeEvent: {layout}}) => {
        if (layout.width && layout.width !== width) {
          layOut(layout.width, slot);
        }
      }}
      onScrollBeginDrag={() => {
        isHeld.current = true;
        isDragged.current = true;
        props.onDragStart();
      }}
      onScroll={follow}
      onScrollEndDrag={event => {
        isHeld.current = false;
        props.onDragEnd?.();
        const {contentOffset, targetContentOffset} = event.nativeEvent;
        // Let go of exactly in its place, it doesn't move on.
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
            // The row has put the page `order` widths to the right already.
            left: getLength(page.slot - first - order),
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

// What reaches out of the carousel is cut off around it, or is meant to be seen.
const styles = StyleSheet.create({row: {overflow: 'visible'}});
