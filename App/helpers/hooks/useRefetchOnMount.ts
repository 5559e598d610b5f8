import {useEffect, useEffectEvent} from 'react';

/**
 * Refetches data each time a component mounts, if the data is already loaded. For data that also
 * changes elsewhere, such as on the user's other devices. The cached data stays visible until the
 * new data arrives.
 */
export const useRefetchOnMount = (isLoaded: boolean, load: () => void) => {
  const refetch = useEffectEvent(() => {
    if (isLoaded) {
      load();
    }
  });
  useEffect(() => refetch(), []);
};
