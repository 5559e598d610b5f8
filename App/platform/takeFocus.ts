import {AccessibilityInfo, type View} from 'react-native';

/** Leads a screen reader, or the keyboard, to what has taken the place of the pressed. Answers with the way back. */
export const takeFocus = (view: View | null): (() => void) => {
  if (view) {
    AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  }
  return () => undefined;
};
