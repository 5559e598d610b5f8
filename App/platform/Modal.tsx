import {Modal as SystemModal, type ModalProps as SystemModalProps} from 'react-native';
import {labelledByHeading} from './labelledByHeading';
import {useCloseOnLink} from './modalClosers';

export type ModalProps = Omit<SystemModalProps, 'onRequestClose'> & {
  /** By the system's way back, or because a link from outside the app leads to a page. */
  onRequestClose: () => void;
  /** It slides away, and closes once it is out of sight. */
  isLeaving?: boolean;
  /** It is shown only once, so no link closes it: the page that the link leads to waits below. */
  outlastsLinks?: boolean;
};

/** A window over the page. Only iPhones have a rule for when it may open. */
export const Modal = (props: ModalProps) => {
  useCloseOnLink(props);
  return <SystemModal {...(!props.accessibilityLabel && labelledByHeading)} {...props} />;
};

/** Waits until all closing windows are gone: call it before the system opens something, such as its photo picker. */
export const waitForClosingModals = async (): Promise<void> => undefined;

/** To be called when a page comes or goes that lies over the app like a window. */
export const delayModals = () => undefined;
