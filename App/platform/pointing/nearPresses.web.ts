import {minBy} from 'es-toolkit/array/minBy';
import type {Insets} from 'react-native';
import {findControl} from './findControl';
import {overlaps} from './strayPress';

/** What takes longer was a long press on what lies there, and what moves further a drag. */
const LONG_PRESS = 450;
const DRAG_DISTANCE = 10;

const getSlop = ({dataset}: HTMLElement): Insets => {
  const slop = JSON.parse(dataset.slop ?? '0');
  return typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : slop;
};

/**
 * The button whose room around it was pressed, the nearest of several: one that lies on what the press has met.
 * What lies beside it keeps its own presses, and so does whatever covers it.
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
      button.contains(document.elementFromPoint(box.x + box.width / 2, box.y + box.height / 2))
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
const begin = (event: PointerEvent) => {
  begun = event;
};

const isPress = ({isTrusted, detail, timeStamp, clientX, clientY}: MouseEvent) =>
  isTrusted &&
  // Keys and screen readers press without a pointer.
  detail > 0 &&
  !!begun &&
  timeStamp - begun.timeStamp < LONG_PRESS &&
  Math.hypot(clientX - begun.clientX, clientY - begun.clientY) < DRAG_DISTANCE;

/** Browsers press only what lies right under the finger. */
const pressNearby = (event: MouseEvent) => {
  const button = isPress(event) && !event.defaultPrevented ? findNearby(event) : undefined;
  if (button && !button.contains(event.target as Node)) {
    event.preventDefault();
    event.stopPropagation();
    button.dispatchEvent(new MouseEvent('click', event));
  }
};

window.addEventListener('pointerdown', begin, true);
window.addEventListener('click', pressNearby, true);
