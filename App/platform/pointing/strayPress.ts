import {TimeDelay} from 'App/config/TimeDelay';

/** The two presses of a double press lie no farther apart. */
const REACH = 24;

type Box = {left: number; top: number; right: number; bottom: number};

/** What can be pressed, on a phone or in a browser: not the text or the icon in it. */
export type Control = {
  textContent: string | null;
  getBoundingClientRect(): Box;
  contains(other: unknown): boolean;
};

type Press = {
  control?: Control;
  x: number;
  y: number;
  /** When the finger came down, by the events' own clock: it can be compared only with other events. */
  at: number;
};

/** The last press that a control has taken, with the control's text and place at that time. */
let taken: (Press & {control: Control; text: string | null; box: Box; lastAt: number}) | undefined;

/** Nothing has taken the last press, or the buyer has scrolled since. */
export const clearLastPress = () => {
  taken = undefined;
};

const isNear = ({x, y}: Pick<Press, 'x' | 'y'>) =>
  !!taken && Math.hypot(x - taken.x, y - taken.y) < REACH;

/** A touch that pulls or scrolls is no press. iPhones don't cancel one that scrolls, but its finger lifts elsewhere. */
export const endPress = (place: Pick<Press, 'x' | 'y'>) => {
  if (!isNear(place)) {
    clearLastPress();
  }
};

export const overlaps = (a: Box, b: Box) =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

/**
 * Whether the control has come to lie where the last press was taken. Neighbours that lay there before haven't, nor has
 * what lies on the first control, such as a button in a row that was pressed beside it.
 */
const isNew = (control?: Control) => {
  if (!taken) {
    return false;
  }
  if (control === taken.control) {
    // A button may turn into another one.
    return control.textContent !== taken.text;
  }
  const {left, top} = taken.control.getBoundingClientRect();
  const hasMoved = left !== taken.box.left || top !== taken.box.top;
  return (
    hasMoved ||
    (!!control &&
      !taken.control.contains(control) &&
      overlaps(control.getBoundingClientRect(), taken.box))
  );
};

/** A third press counts, too, but only within a second of the first: whoever presses later means what he sees. */
const isSecond = (press: Press) =>
  !!taken &&
  press.at - taken.lastAt < TimeDelay.delay500 &&
  press.at - taken.at < TimeDelay.delay1000 &&
  isNear(press);

/**
 * Browsers move the focus before the press becomes a click. The second one of a double press leaves it where it is: it
 * would bring up a keyboard for what has come to lie there, or take the focus from the page that has just opened.
 */
export const shouldKeepFocus = (press: Press) =>
  isSecond(press) && (!press.control || isNew(press.control));

/** Returns what tells later whether nothing else was pressed since, as far as that is known: scrolling is no press. */
export const rememberControl = () => {
  const control = taken?.control;
  return () => !taken || taken.control === control;
};

let restsUntil = 0;

/**
 * To be called when a dialog of the system has closed. The app doesn't learn where that was pressed, so for half a
 * second it ignores all presses: one may be the second half of a double press on the dialog.
 */
export const pausePresses = () => {
  restsUntil = performance.now() + TimeDelay.delay500;
};

/**
 * To be called once for each press, before any control gets it: the answer tells whether to keep it from them all. The
 * second one of a double press belongs to the control that took the first, and to nothing that has come to lie there since.
 */
export const registerPress = (press: Press) => {
  if (performance.now() < restsUntil) {
    return true;
  }
  if (taken && isSecond(press) && isNew(press.control)) {
    taken.lastAt = press.at;
    return true;
  }
  const {control} = press;
  if (control) {
    taken = {
      ...press,
      control,
      text: control.textContent,
      box: control.getBoundingClientRect(),
      lastAt: press.at,
    };
  }
  return false;
};
