import {KeyboardScrollView} from 'App/platform/keyboard';
import type {ComponentProps} from 'react';

/** The scroll view of a list. Quantities can be typed in many of them. */
export const renderListScroll = (props: ComponentProps<typeof KeyboardScrollView>) => (
  <KeyboardScrollView {...props} />
);
