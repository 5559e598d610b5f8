import {selectIsOffline} from 'App/store/stuff';
import {useEffect, useRef} from 'react';
import {useAppSelector} from './store';

/**
 * Tries again when the connection returns: for whatever failed while it stays on screen. `RetryButton`
 * does so by itself.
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
