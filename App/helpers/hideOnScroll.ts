import {useRef, useState} from 'react';

type BarPlace = {isHidden: boolean; offset: number};

/** Hides the bar over a list when the user scrolls down, and shows it again when they scroll up. */
export const hideOnScroll = (place: BarPlace, offset: number): BarPlace => {
  if (offset < 40) {
    return {isHidden: false, offset};
  }
  // Ignore small movements of the finger.
  const threshold = offset > 100 ? 50 : 10;
  return Math.abs(offset - place.offset) > threshold
    ? {isHidden: offset > place.offset, offset}
    : place;
};

/**
 * Hides a bar over a list while the user scrolls down. Re-renders only when the bar disappears or
 * appears.
 */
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
  /** Keeps the bar as it is while the list scrolls to another position automatically. */
  const keepDuring = async (jump: () => Promise<void> | undefined) => {
    isJumping.current = true;
    await jump();
    isJumping.current = false;
  };
  return {isHidden, follow, show, keepDuring};
};
