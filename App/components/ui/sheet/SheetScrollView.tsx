import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {type Ref, useContext, useEffect, useRef, useState} from 'react';
import type {ScrollViewProps} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {SheetScrollContext} from './SheetScroll';

type SheetScrollViewProps = ScrollViewProps & {ref?: Ref<ScrollView>};

/** What scrolls in a sheet. Pulled down from its top, it takes the whole sheet along. */
export const SheetScrollView = (props: SheetScrollViewProps) => {
  const sheet = useContext(SheetScrollContext);
  // Android would end the scrolling where the finger leaves the list.
  const [gesture] = useState(() => Gesture.Native().shouldCancelWhenOutside(false));
  const join = sheet?.join;
  useEffect(() => join?.(gesture), [join, gesture]);
  const offset = useRef(0);
  const view = (
    <ScrollView
      bounces={false}
      scrollEventThrottle={16}
      scrollEnabled={!sheet?.isHeld}
      {...props}
      onScroll={event => {
        offset.current = event.nativeEvent.contentOffset.y;
        props.onScroll?.(event);
      }}
      onTouchStart={event => {
        sheet?.isScrolling.set(!sheet.isHeld && offset.current > 0);
        props.onTouchStart?.(event);
      }}
    />
  );
  return sheet ? (
    // What scrolls in here leaves the pulls to this one.
    <SheetScrollContext value={null}>
      <GestureDetector gesture={gesture}>{view}</GestureDetector>
    </SheetScrollContext>
  ) : (
    view
  );
};
