import {createContext, type Ref, startTransition, useRef} from 'react';
import type {ScrollViewProps} from 'react-native';
import {ScrollView} from './ScrollView';

type ListScrollViewProps = ScrollViewProps & {ref?: Ref<ScrollView>};

/**
 * react-native-web reports the final scroll position 100 ms after the last movement. If another
 * page covers the list by then, the browser reports 0, and the list would jump to its start. So the
 * list gets this event only when its page is visible again.
 */
export const ListScrollView = ({onScroll, onLayout, ...props}: ListScrollViewProps) => {
  const missed = useRef<Parameters<NonNullable<typeof onScroll>>[0]>(undefined);
  return (
    <ScrollView
      {...props}
      onScroll={event => {
        if (event.nativeEvent.layoutMeasurement.height) {
          // Let React render new rows in slices, between the frames.
          startTransition(() => onScroll?.(event));
        } else {
          missed.current = event;
        }
      }}
      onLayout={event => {
        onLayout?.(event);
        if (missed.current && event.nativeEvent.layout.height) {
          // The delayed event is still correct, because its getters return the current scroll
          // position.
          onScroll?.(missed.current);
          missed.current = undefined;
        }
      }}
    />
  );
};

/**
 * Whether a component is in a list. Its images can load eagerly then, because lists only render
 * rows that are visible or nearly visible.
 */
export const InListContext = createContext(false);

export const renderListScroll = ({children, ...props}: ListScrollViewProps) => (
  <ListScrollView {...props}>
    <InListContext value>{children}</InListContext>
  </ListScrollView>
);
