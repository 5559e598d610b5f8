import type {Ref} from 'react';
import {ScrollView, type ScrollViewProps} from 'react-native';

/**
 * A tenth of a second after the last movement react-native-web reports where a page rests. One that another
 * has covered meanwhile has no place any more in a browser: its list would go back to the start.
 */
export const whileShown =
  (onScroll: ScrollViewProps['onScroll']): ScrollViewProps['onScroll'] =>
  event => {
    if (event.nativeEvent.layoutMeasurement.height) {
      onScroll?.(event);
    }
  };

export const renderListScroll = (props: ScrollViewProps & {ref?: Ref<ScrollView>}) => (
  <ScrollView {...props} onScroll={whileShown(props.onScroll)} />
);
