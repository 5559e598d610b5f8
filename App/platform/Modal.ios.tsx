import {TimeDelay} from 'App/config/TimeDelay';
import {delay} from 'es-toolkit/promise/delay';
import {createContext, useContext, useLayoutEffect, useState} from 'react';
import {StyleSheet, Modal as SystemModal} from 'react-native';
import Animated from 'react-native-reanimated';
import type {ModalProps} from './Modal';
import {useCloseOnLink} from './modalClosers';

/**
 * Over the app, and over each window, iPhones show one window at a time. Another one is refused for good, even while
 * the first is still closing: so each waits here until the place is free.
 */
const createPlace = () => {
  const queue: (() => void)[] = [];
  return {
    /** Returns a function that leaves the place to the next window. */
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

const PlaceContext = createContext(createPlace());

/** The system draws a change this much later than React does. */
const DRAWN = TimeDelay.delay50;

let pageRests: Promise<void> | undefined;

/**
 * While a page that the system presents slides in or out, the system refuses windows, too: they wait. The slide takes
 * half a second, and begins a while after React is done with the page.
 */
export const delayModals = () => {
  pageRests = delay(TimeDelay.delay800);
};

/** Windows that aren't gone yet: `waitForClosingModals` waits for them. */
const leaving = new Set<object>();

/** The system animates no window: one that still fades out would keep the next one waiting. */
export const Modal = ({visible = true, isLeaving = false, children, ...props}: ModalProps) => {
  useCloseOnLink({...props, visible, isLeaving});
  const place = useContext(PlaceContext);
  const [own] = useState(createPlace);
  const [isOpen, setIsOpen] = useState(false);
  // Stands before the next effect, whose cleanup keeps a closing window in `leaving` for a moment: it has to run last.
  useLayoutEffect(() => {
    if (isLeaving) {
      leaving.add(own);
      return () => void leaving.delete(own);
    }
  }, [isLeaving, own]);
  useLayoutEffect(() => {
    if (!visible) {
      return undefined;
    }
    let isWanted = true;
    const leave = place.enter(async () => {
      await pageRests;
      if (isWanted) {
        setIsOpen(true);
      }
    });
    return () => {
      isWanted = false;
      setIsOpen(false);
      leaving.add(own);
      setTimeout(() => {
        leaving.delete(own);
        leave();
      }, DRAWN);
    };
  }, [visible, place, own]);

  return (
    <SystemModal {...props} animationType="none" visible={visible && isOpen}>
      <PlaceContext value={own}>
        {props.transparent && props.animationType === 'fade' ? (
          <Animated.View style={[styles.screen, FADE_IN]}>{children}</Animated.View>
        ) : (
          children
        )}
      </PlaceContext>
    </SystemModal>
  );
};

export const waitForClosingModals = async (): Promise<void> => {
  await pageRests;
  // The press that closes a window often calls this, too, before React has added the window to `leaving`.
  do {
    await delay(DRAWN);
  } while (leaving.size > 0);
};

const FADE_IN = {animationName: {from: {opacity: 0}}, animationDuration: '200ms'} as const;

const styles = StyleSheet.create({screen: {flex: 1}});
