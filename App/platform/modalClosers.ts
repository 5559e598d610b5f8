import {useEffectEvent, useLayoutEffect} from 'react';
import type {ModalProps} from './Modal';

/** How to close what lies over the pages, such as a sheet: each in its own way, the uppermost last. */
export const modalClosers = new Set<() => void>();

/** Has a window close when a link from outside the app leads to a page. */
export const useCloseOnLink = ({visible = true, ...props}: ModalProps) => {
  const isOpen = visible && !props.isLeaving && !props.outlastsLinks;
  const close = useEffectEvent(props.onRequestClose);
  useLayoutEffect(() => {
    if (isOpen) {
      const ask = () => close();
      modalClosers.add(ask);
      return () => void modalClosers.delete(ask);
    }
  }, [isOpen]);
};
