import {useEffect, useState} from 'react';

/**
 * Returns true one frame after `isThere` becomes true. Long lists render the rest of their content
 * only then.
 */
export const useHasRendered = (isThere: boolean) => {
  const [hasDrawn, setHasDrawn] = useState(false);
  useEffect(() => {
    if (isThere) {
      // Don't use a transition, because FlashList keeps a part of the changes that React discards
      // when it interrupts one.
      const frame = requestAnimationFrame(() => setHasDrawn(true));
      return () => cancelAnimationFrame(frame);
    }
  }, [isThere]);
  return hasDrawn;
};
