import {useLayoutEffect, useRef} from 'react';
import type {View} from 'react-native';
import type {useReadOnce as useNativeReadOnce} from './useReadOnce';

/** A message that fades out is added to the page once more: by then it mustn't be an alert. */
export const useReadOnce: typeof useNativeReadOnce = () => {
  const message = useRef<View>(null);
  useLayoutEffect(() => {
    const element = message.current as unknown as HTMLElement | null;
    return () => element?.removeAttribute('role');
  }, []);
  return message;
};
