import {TimeDelay} from 'App/config/TimeDelay';
import {clearLastPress} from 'App/platform/pointing/strayPress';
import {useEffect, useRef} from 'react';

/**
 * Tells whether a press was meant for the page before, wherever it falls: for half a second one that has just opened
 * takes none.
 */
export const usePressGuard = () => {
  const drawnAt = useRef(Number.POSITIVE_INFINITY);
  useEffect(() => {
    // A slow phone draws it a while later.
    requestAnimationFrame(() => {
      drawnAt.current = performance.now();
    });
  }, []);
  return () => {
    const isStray = performance.now() < drawnAt.current + TimeDelay.delay500;
    if (isStray) {
      clearLastPress();
    }
    return isStray;
  };
};
