import {useLayoutEffect, useRef} from 'react';
import type {View} from 'react-native';
import type {useAnnounceOnce as useNativeAnnounceOnce} from './useAnnounceOnce';

/**
 * To fade out a removed message, the animation library adds its element to the page again. Remove
 * its role first, so that screen readers don't announce it twice.
 */
export const useAnnounceOnce: typeof useNativeAnnounceOnce = () => {
  const message = useRef<View>(null);
  useLayoutEffect(() => {
    const element = message.current as unknown as HTMLElement | null;
    return () => element?.removeAttribute('role');
  }, []);
  return message;
};
