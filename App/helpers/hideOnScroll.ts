import {clamp} from 'es-toolkit/math/clamp';
import {useRef, useState} from 'react';

type BarPlace = {isHidden: boolean; offset: number};

/** Whoever reads on downwards doesn't need the bar over the list; a pull back up brings it again. */
export const hideOnScroll = (place: BarPlace, offset: number): BarPlace => {
  if (offset < 40) {
    return {isHidden: false, offset};
  }
  // A trembling finger is no wish.
  const threshold = offset > 100 ? 50 : 10;
  return Math.abs(offset - place.offset) > threshold
    ? {isHidden: offset > place.offset, offset}
    : place;
};

/** For a bar over a list, which is drawn anew only when it hides or comes back. */
export const useHidingBar = () => {
  const place = useRef<BarPlace>({isHidden: false, offset: 0});
  const rowsStart = useRef<number>(undefined);
  const isJumping = useRef(false);
  const [isHidden, setIsHidden] = useState(false);
  /** `start`: where the rows begin. What changes its height above them may move the list as far, and that is no pull. */
  const follow = (offset: number, start = 0) => {
    const {current: last} = place;
    const moved = last.offset + start - (rowsStart.current ?? start);
    rowsStart.current = start;
    // A slow phone tells of a pull together with such a move: what goes beyond the move is the buyer's.
    const pulledFrom = clamp(offset, Math.min(moved, last.offset), Math.max(moved, last.offset));
    place.current = isJumping.current
      ? {...last, offset}
      : hideOnScroll({...last, offset: pulledFrom}, offset);
    setIsHidden(place.current.isHidden);
  };
  const show = () => {
    place.current = {...place.current, isHidden: false};
    setIsHidden(false);
  };
  /** The bar stays as it is while the list goes to another place by itself. */
  const keepDuring = async (jump: () => Promise<void> | undefined) => {
    isJumping.current = true;
    await jump();
    isJumping.current = false;
  };
  return {isHidden, follow, show, keepDuring};
};
