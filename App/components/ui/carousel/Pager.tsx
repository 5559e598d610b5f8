import {type ReactNode, useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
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
};

/** Slots on either side of a loop's start. Where they end, the loop is laid out anew. */
const LOOP_REACH = 500;

/** A row of pages, which phones scroll by themselves. */
export const Pager = ({slot, count, isLooped, isMoving, onNear, onRest, ...props}: PagerProps) => {
  const scroll = useRef<ScrollView>(null);
  const isDragged = useRef(false);
  /** Where the row stands or goes. */
  const aim = useRef(slot);
  const [{width, start}, setLayout] = useState({width: 0, start: slot});
  const places = isLooped ? 2 * LOOP_REACH + 1 : count;
  // Only a known width tells how far to scroll: until then the page in sight lies at the very left.
  const first = width ? (isLooped ? start - LOOP_REACH : 0) : slot;

  const glide = useEffectEvent(() => {
    if (isDragged.current) {
      return;
    }
    if (width && aim.current !== slot) {
      scroll.current?.scrollTo({x: (slot - first) * width});
    } else if (isMoving) {
      onRest(slot);
    }
    aim.current = slot;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may start a turn
  useEffect(() => glide(), [slot, isMoving]);

  const getNearest = ({contentOffset}: NativeScrollEvent) =>
    first + Math.round(contentOffset.x / width);
  const follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const nearest = getNearest(nativeEvent);
    if (isDragged.current && nearest !== aim.current) {
      aim.current = nearest;
      onNear(nearest);
    }
  };
  const rest = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Android tells of some ends twice.
    if (!isDragged.current && !isMoving) {
      return;
    }
    const nearest = getNearest(nativeEvent);
    isDragged.current = false;
    aim.current = nearest;
    if (isLooped && Math.abs(nearest - start) > LOOP_REACH / 2) {
      setLayout({width, start: nearest});
    }
    onRest(nearest);
  };

  return (
    <ScrollView
      key={start}
      ref={scroll}
      horizontal
      pagingEnabled
      directionalLockEnabled
      scrollEnabled={props.canSwipe}
      showsHorizontalScrollIndicator={false}
      // The status bar takes the page around to its top.
      scrollsToTop={false}
      scrollEventThrottle={16}
      contentOffset={{x: (start - first) * width, y: 0}}
      style={styles.row}
      contentContainerStyle={{width: `${places * 100}%`}}
      onLayout={({nativeEvent: {layout}}) => {
        if (layout.width !== width) {
          setLayout({width: layout.width, start: slot});
        }
      }}
      onScrollBeginDrag={() => {
        isDragged.current = true;
        props.onDragStart();
      }}
      onScroll={follow}
      onScrollEndDrag={event => {
        props.onDragEnd?.();
        const {contentOffset, targetContentOffset} = event.nativeEvent;
        // Let go of exactly in its place, it doesn't move on.
        if (targetContentOffset?.x === contentOffset.x) {
          rest(event);
        }
      }}
      onMomentumScrollEnd={rest}
      testID="carouselScroll"
    >
      {props.pages.map(({index, content, ...page}, order) => (
        <View
          key={index}
          style={{
            width: `${100 / places}%`,
            // The row has put the page `order` widths to the right already.
            left: `${((page.slot - first - order) * 100) / places}%`,
          }}
          aria-hidden={page.slot !== slot}
          importantForAccessibility={page.slot === slot ? 'auto' : 'no-hide-descendants'}
        >
          {content}
        </View>
      ))}
    </ScrollView>
  );
};

// What reaches out of the carousel is cut off around it, or is meant to be seen.
const styles = StyleSheet.create({row: {overflow: 'visible'}});
