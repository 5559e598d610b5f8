import {TimeDelay} from 'App/config/TimeDelay';
import {useOnPullToRefresh} from 'App/platform/scrolling/pullToRefresh';
import {useEffect, useState} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';
import {useOnForeground} from './useOnForeground';

type Known<Parts> = {
  isDrawn: boolean;
  parts: Parts;
  /** Set when the user returns to the app. */
  isLookedAtAnew?: boolean;
};

/**
 * Returns whether to render a page, followed by whether to render each of its parts. `isThere` says
 * whether the content is loaded, and `parts` whether the parts are.
 * The parts are above the content and load separately. The page waits for them, but not for long. A
 * part that loads later would move the content under the user's finger, so it appears only when the
 * user returns to the page or the app, or pulls to refresh.
 */
export const useWaitForParts = <Parts extends boolean[]>(isThere: boolean, ...parts: Parts) => {
  const isFocused = useIsScreenFocused();
  const [known, setKnown] = useState<Known<Parts>>({isDrawn: false, parts});
  const [isPulled, setIsPulled] = useState(false);
  const isDrawn = isThere && (known.isDrawn || parts.every(Boolean));
  const isTooLate = isThere && known.isDrawn && isFocused && !known.isLookedAtAnew && !isPulled;
  const inTime = parts.map(
    (part, index) => (known.isDrawn && known.parts[index]) || (part && !isTooLate),
  ) as Parts;
  if (
    isDrawn !== known.isDrawn ||
    known.isLookedAtAnew ||
    inTime.some((part, index) => part !== known.parts[index])
  ) {
    setKnown({isDrawn, parts: inTime});
  }
  useOnForeground(() => setKnown(last => ({...last, isLookedAtAnew: true})));
  useOnPullToRefresh(() => setIsPulled(true));
  useEffect(() => {
    if (isPulled) {
      // Parts that reload after a pull-to-refresh arrive a little later.
      const timer = setTimeout(setIsPulled, TimeDelay.delay1500, false);
      return () => clearTimeout(timer);
    }
  }, [isPulled]);
  // A hidden page doesn't need to appear, so the time limit applies only while the page is focused.
  const isWaiting = isThere && !isDrawn && isFocused;
  useEffect(() => {
    if (isWaiting) {
      const timer = setTimeout(
        () => setKnown(({parts}) => ({isDrawn: true, parts})),
        TimeDelay.delay1500,
      );
      return () => clearTimeout(timer);
    }
  }, [isWaiting]);
  return [isDrawn, ...inTime] as const;
};
