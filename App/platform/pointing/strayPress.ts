import {TimeDelay} from 'App/config/TimeDelay';
import {useLayoutEffect} from 'react';

/** Two presses of one finger lie no farther apart. */
const REACH = 48;

/** The last press, or the one that is just judged. */
let press = {x: 0, y: 0, at: 0, isRepeated: false};

/** What becomes a pull or scrolls was no press. */
export const forgetPress = () => {
  press.at = 0;
};

/**
 * Something has come into sight: the answer tells whether the press was meant for what was there before. For half a second
 * that is one where the buyer has just pressed, or any at all while he doesn't know yet what lies where.
 */
export const guardNew = ({isUnknown = false} = {}) => {
  let drawnAt = Number.POSITIVE_INFINITY;
  // A slow phone draws it a while later.
  requestAnimationFrame(() => {
    drawnAt = Math.min(drawnAt, Date.now());
  });
  return () => {
    const isStray = Date.now() - drawnAt < TimeDelay.delay500 && (isUnknown || press.isRepeated);
    if (!isStray) {
      // Whoever has pressed elsewhere has seen it, and may press there again.
      drawnAt = 0;
    }
    return isStray;
  };
};

let guardWindows = () => false;

/** A sheet, a menu or a dialog has come or gone. */
export const noteWindowChange = () => {
  guardWindows = guardNew();
};

/** Each window over the pages calls it. */
export const useWindowChange = ({isOpen, isLeaving}: {isOpen: boolean; isLeaving: boolean}) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: one that slides away takes no second press either.
  useLayoutEffect(() => {
    if (isOpen) {
      noteWindowChange();
      return noteWindowChange;
    }
  }, [isOpen, isLeaving]);
};

/**
 * To be called once for each press, before anything else hears of it: the answer tells whether to keep it from them. The
 * second one of a double press belongs to the window that took the first, and to nothing that this has opened or uncovered.
 */
export const judgePress = (x: number, y: number) => {
  const at = Date.now();
  const isNear = Math.hypot(x - press.x, y - press.y) < REACH;
  press = {x, y, at, isRepeated: isNear && at - press.at < TimeDelay.delay1000};
  return guardWindows();
};
