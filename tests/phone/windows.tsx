import {NavigationContainerRefContext, NavigationContext} from '@react-navigation/native';
import {createContext, createElement, useContext, useLayoutEffect, useState} from 'react';
import {type ModalProps, Platform} from 'react-native';

type Place = {window?: Place};

const app: Place = {};
const PlaceContext = createContext(app);

/** Whether a sheet, a menu or the like lies over the pages of an iPhone. */
export const isCovered = () => !!app.window;

const FADE_MS = 350;

/**
 * Stands in for the system's windows by the rule of iPhones: over the app, and over each window, there is one other at
 * most, and whatever comes before that has gone is never seen. Such a refusal fails the test.
 * The stories, with all that opens from them, lie over the app like such a window.
 */
export const Modal = ({visible = true, animationType = 'none', children, ...props}: ModalProps) => {
  const place = useContext(PlaceContext);
  const [own] = useState<Place>({});
  const isOnScreen = !!useContext(NavigationContext);
  const container = useContext(NavigationContainerRefContext);
  useLayoutEffect(() => {
    if (!visible || Platform.OS !== 'ios') {
      return undefined;
    }
    const isUnderStories =
      place === app && !isOnScreen && container?.getRootState()?.routes.at(-1)?.name === 'Story';
    if (place.window || isUnderStories) {
      console.error('iPhones refuse this window: another one is still there');
    }
    place.window = own;
    const leave = () => {
      if (place.window === own) {
        place.window = undefined;
      }
    };
    return () => void setTimeout(leave, animationType === 'none' ? 0 : FADE_MS);
  }, [visible, place, own, animationType, isOnScreen, container]);
  return visible ? (
    <PlaceContext value={own}>{createElement('Modal', props, children)}</PlaceContext>
  ) : null;
};
