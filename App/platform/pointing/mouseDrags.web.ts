import {findScrollParent} from './findScrollParent.web';
import {ignoreNextClick} from './ignoreNextClick.web';

/** Shorter movements count as a press. In pixels. */
const DRAG_DISTANCE = 10;

/** Returns the row that a press can drag. Text fields need the mouse to select text. */
const findRow = ({pointerType, button, target}: PointerEvent) => {
  const isLeftMouseButton = pointerType === 'mouse' && button === 0;
  const element = target as Element;
  if (!isLeftMouseButton || element.matches('input, textarea')) {
    return undefined;
  }
  return findScrollParent(element, 'X');
};

/**
 * Lets the mouse drag content that scrolls horizontally. Browsers only allow this with a finger.
 */
const followMouse = (press: PointerEvent) => {
  const row = findRow(press);
  if (!row) {
    return;
  }
  const start = row.scrollLeft;
  const drag = new AbortController();
  const {signal} = drag;
  let hasMoved = false;
  const move = ({clientX}: PointerEvent) => {
    const distance = press.clientX - clientX;
    if (!hasMoved && Math.abs(distance) > DRAG_DISTANCE) {
      hasMoved = true;
      // Turn off scroll snapping during the drag. Otherwise, the row would jump to the nearest snap
      // point with each movement.
      row.style.scrollSnapType = 'none';
      ignoreNextClick();
    }
    if (hasMoved) {
      row.scrollLeft = start + distance;
    }
  };
  const end = () => {
    drag.abort();
    row.style.scrollSnapType = '';
  };
  window.addEventListener('pointermove', move, {signal});
  window.addEventListener('pointerup', end, {signal});
  window.addEventListener('pointercancel', end, {signal});
  // Turn off the browser's own dragging. Otherwise, the mouse would drag a link instead of the row.
  window.addEventListener('dragstart', event => event.preventDefault(), {signal});
};

window.addEventListener('pointerdown', followMouse);
