import {type ComponentType, createContext} from 'react';
import type {ScrollViewProps} from 'react-native';
import type {NativeGesture} from 'react-native-gesture-handler';
import type {SharedValue} from 'react-native-reanimated';

/** What a sheet has to know of what scrolls in it. */
export type SheetScroll = {
  /** What scrolls in it. Parts that stand on pages, too, take it from here: the start does without its code. */
  View: ComponentType<ScrollViewProps>;
  /** Each view that scrolls joins with a gesture of its own; the answer takes that out again. */
  join: (gesture: NativeGesture) => () => void;
  /** The finger scrolls: it doesn't pull at the sheet. */
  isScrolling: SharedValue<boolean>;
  /** The finger moves the sheet, whatever lies under it. */
  isHeld?: boolean;
};

export const SheetScrollContext = createContext<SheetScroll | null>(null);
