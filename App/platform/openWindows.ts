import {useEffectEvent, useLayoutEffect} from 'react';

/** How to close what lies over the pages, such as a sheet: each in its own way, the uppermost last. */
export const openWindows = new Set<() => void>();

type OpenWindow = {isOpen: boolean; onRequestClose: () => void};

export const useOpenWindow = ({isOpen, onRequestClose}: OpenWindow) => {
  const close = useEffectEvent(onRequestClose);
  useLayoutEffect(() => {
    if (isOpen) {
      const ask = () => close();
      openWindows.add(ask);
      return () => void openWindows.delete(ask);
    }
  }, [isOpen]);
};
