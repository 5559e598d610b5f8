import type {ComponentType} from 'react';
import {Modal as SystemModal, type ModalProps as SystemModalProps} from 'react-native';

export type ModalProps = SystemModalProps & {
  /** It slides away, and closes once it is out of sight. */
  isLeaving?: boolean;
};

/** A window over the page. Only iPhones have a rule for when it may open. */
export const Modal: ComponentType<ModalProps> = SystemModal;

/** Before something of the system's own opens, such as its choice of photos: waits until all that closes has gone. */
export const windowsGone = async (): Promise<void> => undefined;

/** To be called when a page comes or goes that lies over the app like a window. */
export const holdWindows = () => undefined;
