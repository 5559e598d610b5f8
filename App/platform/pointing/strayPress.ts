import {TimeDelay} from 'App/config/TimeDelay';

/** Maximum distance between the presses of a double press. */
const REACH = 24;

type Box = {left: number; top: number; right: number; bottom: number};

/** Element that can be pressed, on a phone or in a browser. Not the text or icon inside it. */
export type Control = {
  textContent: string | null;
  getBoundingClientRect(): Box;
  contains(other: unknown): boolean;
};

type Press = {
  control?: Control;
  x: number;
  y: number;
  /**
   * When the finger went down, as the event's timestamp. Only compare it with other events, because
   * other clocks differ.
   */
  at: number;
};

/** The last press that a control has handled, with the control's text and position at that time. */
let taken: (Press & {control: Control; text: string | null; box: Box; lastAt: number}) | undefined;

/** Forgets the last press, for example because the user has scrolled since. */
export const clearLastPress = () => {
  taken = undefined;
};

const isNear = ({x, y}: Pick<Press, 'x' | 'y'>) =>
  !!taken && Math.hypot(x - taken.x, y - taken.y) < REACH;

/**
 * Forgets the last press if the finger lifts elsewhere, because it has dragged or scrolled. iOS
 * doesn't always cancel such a touch.
 */
export const endPress = (place: Pick<Press, 'x' | 'y'>) => {
  if (!isNear(place)) {
    clearLastPress();
  }
};

export const overlaps = (a: Box, b: Box) =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

/**
 * Whether the control has appeared where the last press was handled. False for neighbours that were
 * already there, and for controls inside the first one, such as a button in a pressed row.
 */
const isNew = (control?: Control) => {
  if (!taken) {
    return false;
  }
  if (control === taken.control) {
    // The same button may now have another function.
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

/**
 * Whether this is the second or third press of a quick series. After one second, a press counts
 * again, because the user has seen the new content by then.
 */
const isSecond = (press: Press) =>
  !!taken &&
  press.at - taken.lastAt < TimeDelay.delay500 &&
  press.at - taken.at < TimeDelay.delay1000 &&
  isNear(press);

/**
 * Whether the second press of a double press must not move the focus, which browsers do before they
 * fire the click. Otherwise, it could open the keyboard for a new field, or take the focus from a
 * new page.
 */
export const shouldKeepFocus = (press: Press) =>
  isSecond(press) && (!press.control || isNew(press.control));

/**
 * Returns a function that checks later whether the user has pressed another control since. It
 * returns true if they haven't. Scrolling doesn't count as a press.
 */
export const rememberControl = () => {
  const control = taken?.control;
  return () => !taken || taken.control === control;
};

let restsUntil = 0;

/**
 * Ignores all presses for half a second. Call this when a native dialog has closed: the app doesn't
 * know where the user pressed the dialog, so the next press may be the second half of a double
 * press.
 */
export const pausePresses = () => {
  restsUntil = performance.now() + TimeDelay.delay500;
};

/**
 * Call this once for each press, before any control handles it. Returns true if the press must be
 * ignored. The second half of a double press may only reach the control that handled the first, not
 * one that has appeared there since.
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
