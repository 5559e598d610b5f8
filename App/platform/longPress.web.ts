import type {GestureResponderEvent, TextProps} from 'react-native';
import type {longPress as longPressOnPhone} from './longPress';

const LONG_MS = 500;

/**
 * When the last touch began. Infinite before the first touch, after a press with the mouse, and if
 * the touch has moved or was cancelled.
 */
let touchedAt = Number.POSITIVE_INFINITY;
const forget = () => {
  touchedAt = Number.POSITIVE_INFINITY;
};

/**
 * Returns props that add a long press to `Text`, which has none in browsers. Calls `onLongPress`
 * when the finger lifts, because only then may a page copy text.
 */
export const longPress: typeof longPressOnPhone = onLongPress => {
  const handlers = {
    onTouchStart: () => {
      touchedAt = Date.now();
    },
    onTouchMove: forget,
    onTouchCancel: forget,
    onTouchEnd: (event: GestureResponderEvent) => {
      if (Date.now() - touchedAt >= LONG_MS) {
        // Prevent the click. Otherwise, the touch would also count as a normal press.
        event.preventDefault();
        onLongPress();
      }
    },
    onMouseDown: forget,
    // Don't let the browser open its context menu, because this would cancel the touch. After a
    // right-click, `touchedAt` is infinite, and the menu opens.
    onContextMenu: (event: Event) => touchedAt < Number.POSITIVE_INFINITY && event.preventDefault(),
  };
  return handlers as TextProps;
};
