import {TimeDelay} from 'App/config/TimeDelay';
import {useOnPull} from 'App/platform/scrolling/pulls';
import {useEffect, useState} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';
import {useOnReturn} from './useOnReturn';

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
export const useTogether = <Parts extends boolean[]>(isThere: boolean, ...parts: Parts) => {
  const isInSight = useIsScreenInSight();
  const [known, setKnown] = useState<Known<Parts>>({isDrawn: false, parts});
  const [isPulled, setIsPulled] = useState(false);
  const isDrawn = isThere && (known.isDrawn || parts.every(Boolean));
  const isTooLate = isThere && known.isDrawn && isInSight && !known.isLookedAtAnew && !isPulled;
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
  useOnReturn(() => setKnown(last => ({...last, isLookedAtAnew: true})));
  useOnPull(() => setIsPulled(true));
  useEffect(() => {
    if (isPulled) {
      // What a pull asks for anew comes a little after it.
      const timer = setTimeout(setIsPulled, TimeDelay.delay1500, false);
      return () => clearTimeout(timer);
    }
  }, [isPulled]);
  // Out of sight it keeps nobody waiting.
  const isWaiting = isThere && !isDrawn && isInSight;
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
