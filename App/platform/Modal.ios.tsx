import {TimeDelay} from 'App/config/TimeDelay';
import {delay} from 'es-toolkit/promise/delay';
import {createContext, useContext, useLayoutEffect, useState} from 'react';
import {StyleSheet, Modal as SystemModal} from 'react-native';
import Animated from 'react-native-reanimated';
import type {ModalProps} from './Modal';
import {useCloseOnLink} from './modalClosers';

/**
 * Creates the queue of modals over the app, or over another modal. iOS shows one modal at a time
 * there. If another one opens too early, even while the first is closing, iOS never shows it.
 */
const createModalQueue = () => {
  const queue: (() => void)[] = [];
  return {
    /**
     * Adds a modal to the queue and calls `open` when it is its turn. Returns a function that lets
     * the next modal open.
     */
    enter: (open: () => void) => {
      queue.push(open);
      if (queue[0] === open) {
        open();
      }
      return () => {
        const wasOpen = queue[0] === open;
        queue.splice(queue.indexOf(open), 1);
        if (wasOpen) {
          queue[0]?.();
        }
      };
    },
  };
};

const ModalQueueContext = createContext(createModalQueue());

/** Milliseconds until iOS shows a change that React has rendered. */
const RENDER_DELAY = TimeDelay.delay50;

let pageTransition: Promise<void> | undefined;

/**
 * Delays modals while a native screen slides in or out, because iOS refuses them during this time.
 * The transition takes half a second and starts some time after React has rendered the screen.
 */
export const delayModals = () => {
  pageTransition = delay(TimeDelay.delay800);
};

/** One token for each modal that is closing. `waitForClosingModals` waits until there are none. */
const closingModals = new Set<object>();

/** Makes `waitForClosingModals` wait for a modal. Returns a function that ends this. */
const addClosingModal = () => {
  const token = {};
  closingModals.add(token);
  return () => void closingModals.delete(token);
};

/**
 * Puts a visible modal into the queue. Returns true as soon as it may open. After it has closed,
 * the next modal in the queue opens.
 */
const useModalTurn = (visible: boolean) => {
  const queue = useContext(ModalQueueContext);
  const [hasTurn, setHasTurn] = useState(false);
  useLayoutEffect(() => {
    if (!visible) {
      return undefined;
    }
    let isStillVisible = true;
    const openNext = queue.enter(async () => {
      await pageTransition;
      if (isStillVisible) {
        setHasTurn(true);
      }
    });
    return () => {
      isStillVisible = false;
      setHasTurn(false);
      const endClosing = addClosingModal();
      // Wait until iOS has closed the modal.
      setTimeout(() => {
        endClosing();
        openNext();
      }, RENDER_DELAY);
    };
  }, [visible, queue]);
  return hasTurn;
};

/**
 * Modal over the current page. It doesn't use the native animation, because a modal that fades out
 * would delay the next one.
 */
export const Modal = ({visible = true, isLeaving = false, children, ...props}: ModalProps) => {
  useCloseOnLink({...props, visible, isLeaving});
  // While the modal slides out, `waitForClosingModals` must wait for it.
  useLayoutEffect(() => (isLeaving ? addClosingModal() : undefined), [isLeaving]);
  const hasTurn = useModalTurn(visible);
  /** Queue of the modals that open over this one. */
  const [innerQueue] = useState(createModalQueue);

  return (
    <SystemModal {...props} animationType="none" visible={visible && hasTurn}>
      <ModalQueueContext value={innerQueue}>
        {props.transparent && props.animationType === 'fade' ? (
          <Animated.View style={[styles.screen, FADE_IN]}>{children}</Animated.View>
        ) : (
          children
        )}
      </ModalQueueContext>
    </SystemModal>
  );
};

/**
 * Waits until all closing modals are gone and native screens have stopped sliding. Call this before
 * you open native UI, such as the photo picker.
 */
export const waitForClosingModals = async (): Promise<void> => {
  await pageTransition;
  // Always wait at least once: the press that closes a modal often also calls this function, before
  // React has added the modal to `closingModals`.
  do {
    await delay(RENDER_DELAY);
  } while (closingModals.size > 0);
};

const FADE_IN = {animationName: {from: {opacity: 0}}, animationDuration: '200ms'} as const;

const styles = StyleSheet.create({screen: {flex: 1}});
