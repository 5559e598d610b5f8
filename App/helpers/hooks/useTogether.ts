import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/**
 * Whether a page can be drawn whose content is there. The parts that stand above it come with answers of their own and
 * would push it away from under the finger: it waits for them, but keeps nobody waiting for one that takes long.
 */
export const useTogether = (isThere: boolean, ...parts: boolean[]) =>
  useTogetherWithin(TimeDelay.delay300, isThere, ...parts);

/** The same for a page that waits longer, so many milliseconds. */
export const useTogetherWithin = (patience: number, isThere: boolean, ...parts: boolean[]) => {
  const [wasDrawn, setWasDrawn] = useState(false);
  const isDrawn = isThere && (wasDrawn || parts.every(Boolean));
  if (isDrawn !== wasDrawn) {
    setWasDrawn(isDrawn);
  }
  // Out of sight it keeps nobody waiting.
  const isInSight = useIsScreenInSight();
  const isWaiting = isThere && !isDrawn && isInSight;
  useEffect(() => {
    if (isWaiting) {
      const timer = setTimeout(() => setWasDrawn(true), patience);
      return () => clearTimeout(timer);
    }
  }, [isWaiting, patience]);
  return isDrawn;
};
