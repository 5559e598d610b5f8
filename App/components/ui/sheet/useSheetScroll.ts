import {useState} from 'react';
import type {NativeGesture} from 'react-native-gesture-handler';
import {useSharedValue} from 'react-native-reanimated';
import type {SheetScroll} from './SheetScroll';
import {SheetScrollView} from './SheetScrollView';

/** For a sheet: its pull has to name all the `gestures`, or it ends their scrolling. */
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
