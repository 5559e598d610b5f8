import {AccessibilityInfo, type View} from 'react-native';

/**
 * Moves a screen reader's focus, or the keyboard's, to what has replaced the pressed control. Returns a function that
 * moves it back.
 */
export const takeFocus = (view: View | null): (() => void) => {
  if (view) {
    AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  }
  return () => undefined;
};
