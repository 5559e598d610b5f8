import {type ComponentType, createContext} from 'react';
import type {ScrollViewProps} from 'react-native';
import type {NativeGesture} from 'react-native-gesture-handler';
import type {SharedValue} from 'react-native-reanimated';

/** Connects a sheet with the scroll views in it. */
export type SheetScroll = {
  /**
   * The `SheetScrollView` component. Components that also appear outside sheets get it from here,
   * because importing it would load its code at startup.
   */
  View: ComponentType<ScrollViewProps>;
  /** Registers the gesture of a scroll view. Returns a function that removes it again. */
  join: (gesture: NativeGesture) => () => void;
  /** Whether the user is scrolling, so that the sheet doesn't follow the finger. */
  isScrolling: SharedValue<boolean>;
  /** Disables scrolling, because the finger moves the sheet instead. */
  isScrollDisabled?: boolean;
};

export const SheetScrollContext = createContext<SheetScroll | null>(null);
