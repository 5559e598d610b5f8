import {Keyboard, ScrollView as PlainScrollView} from 'react-native';
import type {ScrollView as NativeScrollView} from './ScrollView';

let isTouched = false;
const noteFingers = ({touches}: TouchEvent) => {
  isTouched = touches.length > 0;
};
for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) {
  window.addEventListener(type, noteFingers, {capture: true, passive: true});
}

/**
 * Where a drag closes the keyboard, react-native-web takes the focus away at any movement: nobody could type on once a
 * list has become shorter and moved by itself. Here it takes a finger, as on phones.
 */
export const ScrollView: typeof NativeScrollView = ({keyboardDismissMode, onScroll, ...props}) => (
  <PlainScrollView
    keyboardShouldPersistTaps="handled"
    // The package's own default, which it wants to be told.
    scrollEventThrottle={0}
    {...props}
    onScroll={event => {
      if (isTouched && keyboardDismissMode === 'on-drag') {
        Keyboard.dismiss();
      }
      onScroll?.(event);
    }}
  />
);
