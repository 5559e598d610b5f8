import {TimeDelay} from 'App/config/TimeDelay';
import {clearLastPress} from 'App/platform/pointing/strayPress';
import {useEffect, useRef} from 'react';

/**
 * Returns a function that says whether to ignore a press. For half a second after a page has
 * opened, presses were meant for the previous page.
 */
export const usePressGuard = () => {
  const renderedAt = useRef(Number.POSITIVE_INFINITY);
  useEffect(() => {
    // Start the half second with the next frame, because slow phones show the page a while after it
    // is mounted. Until then, `renderedAt` is infinite, so all presses are ignored.
    requestAnimationFrame(() => {
      renderedAt.current = performance.now();
    });
  }, []);
  return () => {
    const isStray = performance.now() < renderedAt.current + TimeDelay.delay500;
    if (isStray) {
      // Forget the ignored press. Otherwise, the next press could be ignored, too, as the second
      // half of a double press.
      clearLastPress();
    }
    return isStray;
  };
};
