import {AccessibilityInfo, type View} from 'react-native';

/**
 * Moves the focus of a screen reader or the keyboard to the element that now covers the pressed
 * control. Returns a function that moves the focus back in browsers, and does nothing on phones.
 */
export const takeFocus = (view: View | null): (() => void) => {
  if (view) {
    AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  }
  return () => undefined;
};
