import {createContext, type Ref, startTransition, useRef} from 'react';
import type {ScrollViewProps} from 'react-native';
import {ScrollView} from './ScrollView';

type ListScrollViewProps = ScrollViewProps & {ref?: Ref<ScrollView>};

/**
 * A tenth of a second after the last movement react-native-web reports where a list rests. If another page has
 * covered the list meanwhile, a browser gives 0 as its place, and it would go back to the start. So it gets the
 * report when its page is in sight again.
 */
export const ListScrollView = ({onScroll, onLayout, ...props}: ListScrollViewProps) => {
  const missed = useRef<Parameters<NonNullable<typeof onScroll>>[0]>(undefined);
  return (
    <ScrollView
      {...props}
      onScroll={event => {
        if (event.nativeEvent.layoutMeasurement.height) {
          // What comes into sight is drawn in slices, between the frames.
          startTransition(() => onScroll?.(event));
        } else {
          missed.current = event;
        }
      }}
      onLayout={event => {
        onLayout?.(event);
        if (missed.current && event.nativeEvent.layout.height) {
          // The event's offset is read anew each time.
          onScroll?.(missed.current);
          missed.current = undefined;
        }
      }}
    />
  );
};

/** Around the rows of a list: only those are drawn that are in sight, or nearly so. */
export const InListContext = createContext(false);

export const renderListScroll = ({children, ...props}: ListScrollViewProps) => (
  <ListScrollView {...props}>
    <InListContext value>{children}</InListContext>
  </ListScrollView>
);
