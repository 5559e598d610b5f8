import {minBy} from 'es-toolkit/array/minBy';
import type {Insets} from 'react-native';
import {findControl} from './findControl';
import {overlaps} from './strayPress';

/** A press that lasts longer was a long press on what lies there, and one that moves further was a drag. */
const LONG_PRESS = 450;
const DRAG_DISTANCE = 10;

const getSlop = ({dataset}: HTMLElement): Insets => {
  const slop = JSON.parse(dataset.slop ?? '0');
  return typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : slop;
};

/** Nothing covers it. */
const isOnTop = (control: Element, {left, top, width, height}: DOMRect) =>
  control.contains(document.elementFromPoint(left + width / 2, top + height / 2));

/**
 * The button whose `hitSlop` was pressed, the nearest of several. It has to lie on the control that the press has met:
 * a control beside it keeps its own presses, and so does whatever covers it.
 */
const findNearby = ({clientX: x, clientY: y, target}: MouseEvent) => {
  const met = findControl(target)?.getBoundingClientRect();
  const isNear = (button: HTMLElement) => {
    const box = button.getBoundingClientRect();
    const {top = 0, right = 0, bottom = 0, left = 0} = getSlop(button);
    return (
      x > box.left - left &&
      x < box.right + right &&
      y > box.top - top &&
      y < box.bottom + bottom &&
      (!met || overlaps(box, met)) &&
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

let begun: PointerEvent | undefined;
/** What the finger has come down on, where that was, and whether somebody was typing. */
let pressed: {control: Element; box: DOMRect; wasTyping: boolean} | undefined;
const begin = (event: PointerEvent) => {
  begun = event;
  const control = findControl(event.target) as Element | undefined;
  pressed = control && {
    control,
    box: control.getBoundingClientRect(),
    wasTyping: !!document.activeElement?.matches('input, textarea'),
  };
};

/** The pressed control may have moved away from under the finger. Browsers then click what surrounds both places. */
const findMoved = ({target}: MouseEvent) => {
  if (!pressed || pressed.control.contains(target as Node)) {
    return undefined;
  }
  const {control, box, wasTyping} = pressed;
  const now = control.getBoundingClientRect();
  if (wasTyping && now.width > 0) {
    // The press takes the focus from the field: its error may then push the control below a bar, and while goods are
    // counted for a typed price, all filters are covered.
    return control;
  }
  const hasMoved = now.left !== box.left || now.top !== box.top;
  return hasMoved && isOnTop(control, now) ? control : undefined;
};

const isPress = ({isTrusted, detail, timeStamp, clientX, clientY}: MouseEvent) =>
  isTrusted &&
  // Keys and screen readers press without a pointer.
  detail > 0 &&
  !!begun &&
  timeStamp - begun.timeStamp < LONG_PRESS &&
  Math.hypot(clientX - begun.clientX, clientY - begun.clientY) < DRAG_DISTANCE;

/** Browsers press only what lies right under the finger, both when it comes down and when it lifts. */
const pressNearby = (event: MouseEvent) => {
  const button =
    isPress(event) && !event.defaultPrevented ? (findMoved(event) ?? findNearby(event)) : undefined;
  if (button && !button.contains(event.target as Node)) {
    event.preventDefault();
    event.stopPropagation();
    button.dispatchEvent(new MouseEvent('click', event));
  }
};

window.addEventListener('pointerdown', begin, true);
window.addEventListener('click', pressNearby, true);
