import {useRef, useState} from 'react';

export type BarPlace = {isHidden: boolean; offset: number};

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
  const [isHidden, setIsHidden] = useState(false);
  const follow = (offset: number) => {
    place.current = hideOnScroll(place.current, offset);
    setIsHidden(place.current.isHidden);
  };
  return {isHidden, follow};
};
