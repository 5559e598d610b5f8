import {useState} from 'react';
import type {NativeGesture} from 'react-native-gesture-handler';
import {useSharedValue} from 'react-native-reanimated';
import type {SheetScroll} from './SheetScroll';
import {SheetScrollView} from './SheetScrollView';

/**
 * Connects a sheet with its scroll views. The sheet's pan gesture must run simultaneously with all
 * `gestures`, or it would stop their scrolling.
 */
export const useSheetScroll = () => {
  const [gestures, setGestures] = useState<readonly NativeGesture[]>([]);
  const isScrolling = useSharedValue(false);
  const [scroll] = useState<SheetScroll>(() => ({
    View: SheetScrollView,
    isScrolling,
    join: gesture => {
      setGestures(all => [...all, gesture]);
      return () => setGestures(all => all.filter(other => other !== gesture));
    },
  }));
  return {gestures, scroll};
};
