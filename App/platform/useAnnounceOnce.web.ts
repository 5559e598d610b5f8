import {useLayoutEffect, useRef} from 'react';
import type {View} from 'react-native';
import type {useAnnounceOnce as useNativeAnnounceOnce} from './useAnnounceOnce';

/**
 * A message that fades out is added to the page again. Remove its role first, so that it isn't
 * announced again.
 */
export const useAnnounceOnce: typeof useNativeAnnounceOnce = () => {
  const message = useRef<View>(null);
  useLayoutEffect(() => {
    const element = message.current as unknown as HTMLElement | null;
    return () => element?.removeAttribute('role');
  }, []);
  return message;
};
