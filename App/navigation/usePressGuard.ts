import {TimeDelay} from 'App/config/TimeDelay';
import {useOnShown} from 'App/helpers/hooks/useOnShown';
import {useRef} from 'react';

/** Two presses of one finger lie no farther apart. */
const REACH = 48;

/** Where the buyer has pressed last, on whichever page. */
let last = {x: 0, y: 0};

/**
 * Tells whether a press was meant for the page before: for half a second one that has just opened takes none,
 * and one that the buyer comes back to takes none where he has just pressed.
 */
export const usePressGuard = () => {
  const shown = useRef({at: Number.POSITIVE_INFINITY, times: 0});
  useOnShown(() => {
    const now = {at: Number.POSITIVE_INFINITY, times: shown.current.times + 1};
    shown.current = now;
    // A slow phone draws it a while later.
    requestAnimationFrame(() => {
      now.at = Date.now();
    });
  });
  return (x: number, y: number) => {
    const isRepeated = Math.hypot(x - last.x, y - last.y) < REACH;
    last = {x, y};
    const {at, times} = shown.current;
    return Date.now() - at < TimeDelay.delay500 && (times < 2 || isRepeated);
  };
};
