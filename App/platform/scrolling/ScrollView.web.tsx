import {TimeDelay} from 'App/config/TimeDelay';
import {findScrollParent} from 'App/platform/pointing/findScrollParent.web';
import {Keyboard, ScrollView as PlainScrollView} from 'react-native';
import type {ScrollView as NativeScrollView} from './ScrollView';

const options = {capture: true, passive: true};

let isTouched = false;
const noteFingers = ({touches}: TouchEvent) => {
  isTouched = touches.length > 0;
};
for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) {
  window.addEventListener(type, noteFingers, options);
}

let turnedAt = Number.NEGATIVE_INFINITY;
const noteTurn = ({target, timeStamp}: Event) => {
  const {activeElement: field} = document;
  // A search field stands outside the list that scrolls: there one types on.
  if (field?.matches('input') && findScrollParent(target as Element, 'Y')?.contains(field)) {
    turnedAt = timeStamp;
  }
};
window.addEventListener('wheel', noteTurn, options);
window.addEventListener(
  'keydown',
  // A browser that fills in a form fires some of these events without a `key`.
  event => event.key?.startsWith('Page') && noteTurn(event),
  options,
);

const isByHand = () => isTouched || performance.now() - turnedAt < TimeDelay.delay200;

/**
 * Where a drag closes the keyboard, react-native-web takes the focus away at any movement: nobody could type on once a
 * list has become shorter and moved by itself. Here it takes a finger, or a wheel or key that scrolls the field itself.
 */
export const ScrollView: typeof NativeScrollView = ({keyboardDismissMode, onScroll, ...props}) => (
  <PlainScrollView
    keyboardShouldPersistTaps="handled"
    // The package's own default, which it wants to be told.
    scrollEventThrottle={0}
    {...props}
    onScroll={event => {
      if (keyboardDismissMode === 'on-drag' && isByHand()) {
        Keyboard.dismiss();
      }
      onScroll?.(event);
    }}
  />
);
