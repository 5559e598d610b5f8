import type {Ref} from 'react';
import {ScrollView as PlainScrollView, type ScrollViewProps} from 'react-native';

export type ScrollView = PlainScrollView;

/**
 * With the keyboard open, phones take the first press only for closing it, unless all that scrolls around it lets it
 * through.
 */
export const ScrollView = (props: ScrollViewProps & {ref?: Ref<ScrollView>}) => (
  <PlainScrollView keyboardShouldPersistTaps="handled" {...props} />
);
