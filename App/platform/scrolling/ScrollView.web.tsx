import {TimeDelay} from 'App/config/TimeDelay';
import {findScrollParent} from 'App/platform/pointing/findScrollParent.web';
import {Keyboard, ScrollView as PlainScrollView} from 'react-native';
import type {ScrollView as NativeScrollView} from './ScrollView';

const options = {capture: true, passive: true};

let isTouched = false;
const trackTouches = ({touches}: TouchEvent) => {
  isTouched = touches.length > 0;
};
for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) {
  window.addEventListener(type, trackTouches, options);
}

let fieldScrolledAt = Number.NEGATIVE_INFINITY;
/** Stores when the wheel or a key has last scrolled the content around the focused field. */
const noteFieldScroll = ({target, timeStamp}: Event) => {
  const {activeElement: field} = document;
  // Ignore a field outside the scrolled list, such as a search field above it. It keeps the focus,
  // so that the user can continue typing.
  if (field?.matches('input') && findScrollParent(target as Element, 'Y')?.contains(field)) {
    fieldScrolledAt = timeStamp;
  }
};
window.addEventListener('wheel', noteFieldScroll, options);
window.addEventListener(
  'keydown',
  // When browsers autofill a form, some of these events have no `key`.
  event => event.key?.startsWith('Page') && noteFieldScroll(event),
  options,
);

const isScrolledByUser = () =>
  isTouched || performance.now() - fieldScrolledAt < TimeDelay.delay200;

/**
 * Scroll view that blurs the focused field only if the user scrolls, and only if
 * `keyboardDismissMode` is "on-drag". react-native-web would also blur the field when a list gets
 * shorter and therefore scrolls, so that users couldn't continue typing.
 */
export const ScrollView: typeof NativeScrollView = ({keyboardDismissMode, onScroll, ...props}) => (
  <PlainScrollView
    keyboardShouldPersistTaps="handled"
    // The default value. Without it, react-native-web logs a message.
    scrollEventThrottle={0}
    {...props}
    onScroll={event => {
      if (keyboardDismissMode === 'on-drag' && isScrolledByUser()) {
        Keyboard.dismiss();
      }
      onScroll?.(event);
    }}
  />
);
