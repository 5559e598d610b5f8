import type {Ref} from 'react';
import {ScrollView as PlainScrollView, type ScrollViewProps} from 'react-native';

export type ScrollView = PlainScrollView;

/**
 * While the keyboard is open, phones use the first press only to close it, unless every scroll view around the pressed
 * control lets the press through.
 */
export const ScrollView = (props: ScrollViewProps & {ref?: Ref<ScrollView>}) => (
  <PlainScrollView
    keyboardShouldPersistTaps="handled"
    // On iPhones a tap on the clock leads to the top only where a single view in sight goes there.
    scrollsToTop={!props.horizontal}
    {...props}
  />
);
