import {useEffectEvent, useLayoutEffect} from 'react';
import type {ModalProps} from './Modal';

/** Functions that close what is open over the pages, such as sheets. The topmost one is last. */
export const modalClosers = new Set<() => void>();

/** Closes the modal when a link from outside the app or a shortcut opens a page. */
export const useCloseOnLink = ({visible = true, ...props}: ModalProps) => {
  const isOpen = visible && !props.isLeaving && !props.staysOpenOnLink;
  const close = useEffectEvent(props.onRequestClose);
  useLayoutEffect(() => {
    if (isOpen) {
      const closer = () => close();
      modalClosers.add(closer);
      return () => void modalClosers.delete(closer);
    }
  }, [isOpen]);
};
