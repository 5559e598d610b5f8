import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {type Ref, useContext, useEffect, useRef, useState} from 'react';
import type {ScrollViewProps} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {SheetScrollContext} from './SheetScroll';

type SheetScrollViewProps = ScrollViewProps & {ref?: Ref<ScrollView>};

/**
 * Scroll view for content in a sheet. If the user pulls the content down from its top, the sheet
 * follows.
 */
export const SheetScrollView = (props: SheetScrollViewProps) => {
  const sheet = useContext(SheetScrollContext);
  // Don't stop the scrolling when the finger leaves the list, as Android would by default.
  const [gesture] = useState(() => Gesture.Native().shouldCancelWhenOutside(false));
  const join = sheet?.join;
  useEffect(() => join?.(gesture), [join, gesture]);
  const offset = useRef(0);
  const view = (
    <ScrollView
      bounces={false}
      scrollEventThrottle={16}
      scrollEnabled={!sheet?.isScrollDisabled}
      {...props}
      onScroll={event => {
        offset.current = event.nativeEvent.contentOffset.y;
        props.onScroll?.(event);
      }}
      onTouchStart={event => {
        // The sheet only follows the finger if the content is at its top or can't scroll.
        sheet?.isScrolling.set(!sheet.isScrollDisabled && offset.current > 0);
        props.onTouchStart?.(event);
      }}
    />
  );
  return sheet ? (
    // Only the outermost scroll view works together with the sheet, not those inside it.
    <SheetScrollContext value={null}>
      <GestureDetector gesture={gesture}>{view}</GestureDetector>
    </SheetScrollContext>
  ) : (
    view
  );
};
