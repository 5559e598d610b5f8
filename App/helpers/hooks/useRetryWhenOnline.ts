import {selectIsOffline} from 'App/store/stuff';
import {useEffect, useRef} from 'react';
import {useAppSelector} from './store';

/**
 * Retries a failed request when the connection returns. Pass undefined if nothing has failed.
 * Returns whether the device is offline. `RetryButton` calls this hook itself.
 */
export const useRetryWhenOnline = (retry?: () => void) => {
  const isOffline = useAppSelector(selectIsOffline);
  const wasOffline = useRef(isOffline);
  const latestRetry = useRef(retry);
  useEffect(() => {
    latestRetry.current = retry;
  });
  useEffect(() => {
    if (wasOffline.current && !isOffline) {
      latestRetry.current?.();
    }
    wasOffline.current = isOffline;
  }, [isOffline]);
  return isOffline;
};
