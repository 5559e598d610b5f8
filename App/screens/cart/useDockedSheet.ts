import {useEffect, useState} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

const SLIDE = {duration: 250};
const SHADE = 0.7;
/** A quick finger means the direction, a slow one the place. */
const QUICK = 500;

/** A panel of which only the handle is seen until it is pressed or pulled up. */
export const useDockedSheet = () => {
  const [isOpen, setIsOpen] = useState(false);
  /** The content lives until the panel has sunk again. */
  const [isPresent, setIsPresent] = useState(false);
  const height = useSharedValue(0);
  /** How much of the content can be seen, from 0 to 1. */
  const share = useSharedValue(0);
  const start = useSharedValue(0);

  const open = () => {
    setIsPresent(true);
    setIsOpen(true);
  };
  const close = () => setIsOpen(false);
  useEffect(() => {
    if (isPresent) {
      share.set(
        withTiming(isOpen ? 1 : 0, SLIDE, hasEnded => {
          if (hasEnded && !isOpen) {
            scheduleOnRN(setIsPresent, false);
          }
        }),
      );
    }
  }, [isOpen, isPresent, share]);

  const pull = Gesture.Pan()
    .activeOffsetY([-8, 8])
    .onStart(() => {
      start.set(share.get());
      scheduleOnRN(setIsPresent, true);
    })
    .onUpdate(({translationY}) => {
      if (height.get()) {
        share.set(Math.min(1, Math.max(0, start.get() - translationY / height.get())));
      }
    })
    .onEnd(({velocityY}) => {
      const isUp = Math.abs(velocityY) > QUICK ? velocityY < 0 : share.get() > 0.5;
      share.set(withTiming(isUp ? 1 : 0, SLIDE));
      scheduleOnRN(isUp ? open : close);
    });

  return {
    isOpen,
    isPresent,
    pull,
    toggle: isOpen ? close : open,
    close,
    measure: ({nativeEvent}: LayoutChangeEvent) => {
      height.set(nativeEvent.layout.height);
    },
    contentStyle: useAnimatedStyle(() => ({height: height.get() * share.get()})),
    shadeStyle: useAnimatedStyle(() => ({opacity: SHADE * share.get()})),
  };
};
