import {View} from 'react-native';
import {blockStrayClicks, type Click} from './pointing/blockStrayClicks.web';
import {findControl} from './pointing/findControl';
import {clearLastPress, registerPress, shouldKeepFocus} from './pointing/strayPress';

let pressedAt: number | undefined;
const notePress = ({timeStamp}: Event) => {
  pressedAt = timeStamp;
  // Stays until the Tab key is pressed: code that moves the focus asks whether a pointer or that key was used last.
  document.body.classList.add('pressed');
};
const noteKey = ({key}: KeyboardEvent) => {
  // No other key counts: typing on a phone fires `keydown`, too.
  if (key === 'Tab') {
    document.body.classList.remove('pressed');
  }
};

/** A busy page may learn of a click long after the finger came down. */
const toPress = ({target, clientX: x, clientY: y, timeStamp}: Click) => ({
  control: findControl(target),
  x,
  y,
  at: pressedAt ?? timeStamp,
});

const judgeClick = (click: Click) => {
  const press = toPress(click);
  pressedAt = undefined;
  return registerPress(press);
};

const keepFocus = (event: MouseEvent) => {
  if (shouldKeepFocus(toPress(event))) {
    event.preventDefault();
  }
};

document.addEventListener('pointerdown', notePress, true);
document.addEventListener('keydown', noteKey, true);
document.addEventListener('mousedown', keepFocus, true);
// The document hears of a click after the window, where `nearPresses.web.ts` may hand it to another button.
document.addEventListener('click', blockStrayClicks(judgeClick), true);
// The wheel brings another row under a mouse that stays where it is: a click there is no second press.
document.addEventListener('wheel', clearLastPress, {capture: true, passive: true});

export const GestureRoot = View;
