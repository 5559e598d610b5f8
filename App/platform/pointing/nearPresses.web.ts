import {minBy} from 'es-toolkit/array/minBy';
import type {Insets} from 'react-native';
import {findControl} from './findControl';
import {overlaps} from './strayPress';

const LONG_PRESS_MS = 450;
/** Longer movements count as drags. In pixels. */
const DRAG_DISTANCE = 10;

const getSlop = ({dataset}: HTMLElement): Insets => {
  const slop = JSON.parse(dataset.slop ?? '0');
  return typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : slop;
};

const isOnTop = (control: Element, {left, top, width, height}: DOMRect) =>
  control.contains(document.elementFromPoint(left + width / 2, top + height / 2));

/**
 * Returns the nearest button whose `hitSlop` was clicked. It takes the click from a control
 * underneath, such as a card, but not from one that is beside the button or on top of it.
 */
const findNearby = ({clientX: x, clientY: y, target}: MouseEvent) => {
  const clickedBox = findControl(target)?.getBoundingClientRect();
  const isNear = (button: HTMLElement) => {
    const box = button.getBoundingClientRect();
    const {top = 0, right = 0, bottom = 0, left = 0} = getSlop(button);
    return (
      x > box.left - left &&
      x < box.right + right &&
      y > box.top - top &&
      y < box.bottom + bottom &&
      (!clickedBox || overlaps(box, clickedBox)) &&
      isOnTop(button, box)
    );
  };
  const getDistance = (button: HTMLElement) => {
    const {left, right, top, bottom} = button.getBoundingClientRect();
    return Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
  };
  const buttons = [...document.querySelectorAll<HTMLElement>('[data-slop]')];
  return minBy(buttons.filter(isNear), getDistance);
};

let pointerDown: PointerEvent | undefined;
/**
 * The control that the finger touched, its position at that time, and whether a text field had the
 * focus.
 */
let pressed: {control: Element; box: DOMRect; wasTyping: boolean} | undefined;
const handlePointerDown = (event: PointerEvent) => {
  pointerDown = event;
  const control = findControl(event.target) as Element | undefined;
  pressed = control && {
    control,
    box: control.getBoundingClientRect(),
    wasTyping: !!document.activeElement?.matches('input, textarea'),
  };
};

/**
 * Returns the pressed control if it has moved away from under the finger. If the user was typing,
 * also returns a control that something covers now. In both cases, browsers click another element.
 */
const findMoved = ({target}: MouseEvent) => {
  if (!pressed || pressed.control.contains(target as Node)) {
    return undefined;
  }
  const {control, box, wasTyping} = pressed;
  const now = control.getBoundingClientRect();
  const isStillOnPage = now.width > 0;
  if (wasTyping && isStillOnPage) {
    // Press the control even if something covers it now. This can happen because the press has
    // blurred the text field: an error below the field pushes the control behind a bar, or a loader
    // covers the filters while the items are counted.
    return control;
  }
  const hasMoved = now.left !== box.left || now.top !== box.top;
  return hasMoved && isOnTop(control, now) ? control : undefined;
};

const isPress = ({isTrusted, detail, timeStamp, clientX, clientY}: MouseEvent) =>
  isTrusted &&
  // For clicks by the keyboard and by screen readers, `detail` is 0.
  detail > 0 &&
  !!pointerDown &&
  timeStamp - pointerDown.timeStamp < LONG_PRESS_MS &&
  Math.hypot(clientX - pointerDown.clientX, clientY - pointerDown.clientY) < DRAG_DISTANCE;

/**
 * Passes a click to the button that the user meant. Browsers only click an element that is under
 * the finger both when it goes down and when it lifts.
 */
const pressNearby = (event: MouseEvent) => {
  if (!isPress(event) || event.defaultPrevented) {
    return;
  }
  const button = findMoved(event) ?? findNearby(event);
  if (button && !button.contains(event.target as Node)) {
    event.preventDefault();
    event.stopPropagation();
    button.dispatchEvent(new MouseEvent('click', event));
  }
};

window.addEventListener('pointerdown', handlePointerDown, true);
window.addEventListener('click', pressNearby, true);
