import type {Ref} from 'react';
import {ScrollView as PlainScrollView, type ScrollViewProps} from 'react-native';

export type ScrollView = PlainScrollView;

/**
 * Scroll view that handles presses while the keyboard is open. Otherwise, the first press on a
 * phone only closes the keyboard. All scroll views around the pressed control must be of this kind.
 */
export const ScrollView = (props: ScrollViewProps & {ref?: Ref<ScrollView>}) => (
  <PlainScrollView
    keyboardShouldPersistTaps="handled"
    // On iOS, a tap on the clock scrolls to the top only if exactly one visible scroll view allows
    // it, so horizontal ones don't.
    scrollsToTop={!props.horizontal}
    {...props}
  />
);
