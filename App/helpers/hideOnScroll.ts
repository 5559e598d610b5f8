import {useRef, useState} from 'react';

type BarState = {isHidden: boolean; offset: number};

export const hideOnScroll = (bar: BarState, offset: number): BarState => {
  // Always show the bar near the top of the list.
  if (offset < 40) {
    return {isHidden: false, offset};
  }
  // Ignore small movements of the finger.
  const threshold = offset > 100 ? 50 : 10;
  return Math.abs(offset - bar.offset) > threshold ? {isHidden: offset > bar.offset, offset} : bar;
};

/**
 * Hides a bar over a list while the user scrolls down. Re-renders only when the bar disappears or
 * appears.
 */
export const useHideOnScroll = () => {
  const bar = useRef<BarState>({isHidden: false, offset: 0});
  const isJumping = useRef(false);
  const [isHidden, setIsHidden] = useState(false);
  const trackScroll = (offset: number) => {
    bar.current = isJumping.current ? {...bar.current, offset} : hideOnScroll(bar.current, offset);
    setIsHidden(bar.current.isHidden);
  };
  const show = () => {
    bar.current = {...bar.current, isHidden: false};
    setIsHidden(false);
  };
  /** Keeps the bar as it is while the list scrolls to another position automatically. */
  const keepDuring = async (jump: () => Promise<void> | undefined) => {
    isJumping.current = true;
    await jump();
    isJumping.current = false;
  };
  return {isHidden, trackScroll, show, keepDuring};
};
