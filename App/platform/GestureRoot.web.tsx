import {View} from 'react-native';
import {findControl} from './pointing/findControl';
import {type Click, keepClicks} from './pointing/keepClicks.web';
import {forgetPress, judgePress, leavesFocus} from './pointing/strayPress';

let pressedAt: number | undefined;
const notePress = ({timeStamp}: Event) => {
  pressedAt = timeStamp;
  // Until the Tab key is pressed: whatever moves the focus has to know what was used last.
  document.body.classList.add('pressed');
};
const noteKey = ({key}: KeyboardEvent) => {
  // Whoever types on a phone presses keys, too.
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
  return judgePress(press);
};

const keepFocus = (event: MouseEvent) => {
  if (leavesFocus(toPress(event))) {
    event.preventDefault();
  }
};

document.addEventListener('pointerdown', notePress, true);
document.addEventListener('keydown', noteKey, true);
document.addEventListener('mousedown', keepFocus, true);
// After the window has heard of it: `nearPresses.web.ts` may give the click to the button beside it.
document.addEventListener('click', keepClicks(judgeClick), true);
// A mouse stays where it is, and the next row comes to it.
document.addEventListener('wheel', forgetPress, {capture: true, passive: true});

export const GestureRoot = View;
