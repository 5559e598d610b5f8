import type {GestureResponderEvent, TextProps} from 'react-native';
import type {longPress as longPressOnPhone} from './longPress';

const LONG_MS = 500;

let touchedAt = Number.POSITIVE_INFINITY;
const forget = () => {
  touchedAt = Number.POSITIVE_INFINITY;
};

/** Texts know no long press in a browser. It counts when the finger lifts: only then may a page copy. */
export const longPress: typeof longPressOnPhone = onLongPress => {
  const handlers = {
    onTouchStart: () => {
      touchedAt = Date.now();
    },
    onTouchMove: forget,
    onTouchCancel: forget,
    onTouchEnd: (event: GestureResponderEvent) => {
      if (Date.now() - touchedAt >= LONG_MS) {
        // Else it would count as a press too.
        event.preventDefault();
        onLongPress();
      }
    },
    // The browser's own menu would cancel the touch.
    onContextMenu: (event: Event) => touchedAt < Number.POSITIVE_INFINITY && event.preventDefault(),
  };
  return handlers as TextProps;
};
