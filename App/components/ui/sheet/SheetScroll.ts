import {createContext} from 'react';
import type {NativeGesture} from 'react-native-gesture-handler';
import type {SharedValue} from 'react-native-reanimated';

/** What a sheet has to know of what scrolls in it. */
type SheetScroll = {
  gesture: NativeGesture;
  /** The finger scrolls: it doesn't pull at the sheet. */
  isScrolling: SharedValue<boolean>;
  /** The finger moves the sheet, whatever lies under it. */
  isHeld?: boolean;
};

export const SheetScrollContext = createContext<SheetScroll | null>(null);
