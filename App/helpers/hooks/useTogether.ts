import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/**
 * Whether a page can be drawn whose content is there, and which of its parts. These stand above it and come with answers of
 * their own: it waits for them, but keeps nobody waiting for one that takes long. One that comes later still would push the
 * page away from under the finger: it takes its place once the buyer returns.
 */
export const useTogether = <Parts extends boolean[]>(isThere: boolean, ...parts: Parts) => {
  const isInSight = useIsScreenInSight();
  const [known, setKnown] = useState({isDrawn: false, parts});
  const isDrawn = isThere && (known.isDrawn || parts.every(Boolean));
  const isTooLate = isThere && known.isDrawn && isInSight;
  const inTime = parts.map(
    (part, index) => (known.isDrawn && known.parts[index]) || (part && !isTooLate),
  ) as Parts;
  if (isDrawn !== known.isDrawn || inTime.some((part, index) => part !== known.parts[index])) {
    setKnown({isDrawn, parts: inTime});
  }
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
