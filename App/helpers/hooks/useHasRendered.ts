import {useEffect, useState} from 'react';

/** Whether a frame has shown what is there: a long list draws the rest of itself after that. */
export const useHasRendered = (isThere: boolean) => {
  const [hasDrawn, setHasDrawn] = useState(false);
  useEffect(() => {
    if (isThere) {
      // No transition: FlashList keeps half of what React gives up in between.
      const frame = requestAnimationFrame(() => setHasDrawn(true));
      return () => cancelAnimationFrame(frame);
    }
  }, [isThere]);
  return hasDrawn;
};
