import {Modal as SystemModal, type ModalProps as SystemModalProps} from 'react-native';
import {labelledByHeading} from './labelledByHeading';
import {useCloseOnLink} from './modalClosers';

export type ModalProps = Omit<SystemModalProps, 'onRequestClose'> & {
  /**
   * Called by the system's back button, by the Escape key in browsers, and when a link, a push
   * notification or a shortcut opens a page. The page would otherwise open behind the modal.
   */
  onRequestClose: () => void;
  /** Whether the modal is sliding out. `visible` stays true until the animation has ended. */
  isLeaving?: boolean;
  /**
   * Keeps the modal open when a link opens a page, which then waits underneath. For modals that
   * appear only once, such as the onboarding.
   */
  staysOpenOnLink?: boolean;
};

/**
 * Modal over the current page. iOS has its own version, because it restricts when a modal may open.
 */
export const Modal = (props: ModalProps) => {
  useCloseOnLink(props);
  return <SystemModal {...(!props.accessibilityLabel && labelledByHeading)} {...props} />;
};

/**
 * Does nothing here. On iOS, waits until all closing modals are gone. Call this before you open
 * native UI, such as the photo picker.
 */
export const waitForClosingModals = async (): Promise<void> => undefined;

/**
 * Call this when a page that covers the whole app opens or closes. On iOS, new modals then wait
 * until the page has stopped sliding. Does nothing here.
 */
export const delayModals = () => undefined;
