import {useEffect, useEffectEvent} from 'react';

/**
 * For what also changes elsewhere: on the buyer's other devices, by other pages or by the shop. Whoever opens the page
 * again sees what is known, until the latest has come.
 */
export const useRefetchOnMount = (isKnown: boolean, load: () => void) => {
  const renew = useEffectEvent(() => {
    if (isKnown) {
      load();
    }
  });
  useEffect(() => renew(), []);
};
