import {TimeDelay} from 'App/config/TimeDelay';
import {useOnPullToRefresh} from 'App/platform/scrolling/pullToRefresh';
import {useEffect, useState} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';
import {useOnForeground} from './useOnForeground';

type Known<Parts> = {
  isDrawn: boolean;
  parts: Parts;
  /** The buyer has returned to the app. */
  isLookedAtAnew?: boolean;
};

/**
 * Whether a page can be drawn whose content is there, and which of its parts. These stand above it and come with answers of
 * their own: it waits for them, but keeps nobody waiting for one that takes long. One that comes later still would push the
 * page away from under the finger: it takes its place once the buyer returns, to the page or to the app, or pulls the page.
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
      // What a pull asks for anew comes a little after it.
      const timer = setTimeout(setIsPulled, TimeDelay.delay1500, false);
      return () => clearTimeout(timer);
    }
  }, [isPulled]);
  // Out of sight it keeps nobody waiting.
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
