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
export const useHideOnScroll = () => {
  const place = useRef<BarPlace>({isHidden: false, offset: 0});
  const isJumping = useRef(false);
  const [isHidden, setIsHidden] = useState(false);
  const follow = (offset: number) => {
    place.current = isJumping.current
      ? {...place.current, offset}
      : hideOnScroll(place.current, offset);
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
