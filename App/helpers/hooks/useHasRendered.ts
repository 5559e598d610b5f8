import {useEffect, useState} from 'react';

/**
 * Returns true one frame after `hasContent` becomes true. Long lists render the rest of their
 * content only then.
 */
export const useHasRendered = (hasContent: boolean) => {
  const [hasRendered, setHasRendered] = useState(false);
  useEffect(() => {
    if (hasContent) {
      // Don't use a transition: if React interrupts it and discards the render, FlashList keeps a
      // part of the changes.
      const frame = requestAnimationFrame(() => setHasRendered(true));
      return () => cancelAnimationFrame(frame);
    }
  }, [hasContent]);
  return hasRendered;
};
