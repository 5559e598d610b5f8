import {View} from 'react-native';
import {blockStrayClicks, type Click} from './pointing/blockStrayClicks.web';
import {findControl} from './pointing/findControl';
import {clearLastPress, registerPress, shouldKeepFocus} from './pointing/strayPress';

let pressedAt: number | undefined;
const notePress = ({timeStamp}: Event) => {
  pressedAt = timeStamp;
  // This class stays until the user presses the Tab key. Code that moves the focus uses it to check
  // whether the user last used a pointer or that key.
  document.body.classList.add('pressed');
};
const noteKey = ({key}: KeyboardEvent) => {
  // Ignore all other keys, because typing on a phone fires `keydown` too.
  if (key === 'Tab') {
    document.body.classList.remove('pressed');
  }
};

/**
 * Uses the time of the last `pointerdown`, because a busy page may receive the click much later.
 */
const toPress = ({target, clientX: x, clientY: y, timeStamp}: Click) => ({
  control: findControl(target),
  x,
  y,
  at: pressedAt ?? timeStamp,
});

/** Returns whether the click must be ignored. */
const registerClick = (click: Click) => {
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
// Listen on the document, not on the window: `nearPresses.web.ts` listens on the window, and must
// first be able to pass the click to another button.
document.addEventListener('click', blockStrayClicks(registerClick), true);
// Forget the last click when the user scrolls with the wheel. Another row is then under the mouse,
// so the next click isn't the second half of a double click.
document.addEventListener('wheel', clearLastPress, {capture: true, passive: true});

export const GestureRoot = View;
