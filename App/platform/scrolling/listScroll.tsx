import {KeyboardScrollView} from 'App/platform/keyboard';
import type {ComponentProps} from 'react';

/**
 * Renders the scroll view of a list. It keeps the focused field visible, because many lists contain
 * quantity fields.
 */
export const renderListScroll = (props: ComponentProps<typeof KeyboardScrollView>) => (
  <KeyboardScrollView {...props} />
);
