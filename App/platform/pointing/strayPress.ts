import {TimeDelay} from 'App/config/TimeDelay';

/** Maximum distance between the presses of a double press. */
const MAX_DISTANCE = 24;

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

/**
 * The last press that a control has handled, with the control's text and position at that time.
 * `repeatedAt` is the time of the latest press that was ignored since, or the same as `at`.
 */
let lastPress:
  | (Press & {control: Control; text: string | null; box: Box; repeatedAt: number})
  | undefined;

/**
 * Call this if the next press can't be the second half of a double press, for example after
 * scrolling.
 */
export const clearLastPress = () => {
  lastPress = undefined;
};

const isNear = ({x, y}: Pick<Press, 'x' | 'y'>) =>
  !!lastPress && Math.hypot(x - lastPress.x, y - lastPress.y) < MAX_DISTANCE;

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
 * Whether the control has appeared where the user last pressed. False for neighbours that were
 * already there, and for controls inside the pressed one, such as a button in a row.
 */
const isNew = (control?: Control) => {
  if (!lastPress) {
    return false;
  }
  const {control: pressed, text, box} = lastPress;
  if (control === pressed) {
    // A button with a new text may have a new function, so treat it as a new control.
    return control.textContent !== text;
  }
  const {left, top} = pressed.getBoundingClientRect();
  const hasPressedMoved = left !== box.left || top !== box.top;
  if (hasPressedMoved) {
    // Something else has taken its place.
    return true;
  }
  if (!control || pressed.contains(control)) {
    return false;
  }
  return overlaps(control.getBoundingClientRect(), box);
};

/**
 * Whether the press belongs to a quick series: at the same place, and within half a second of the
 * previous press. After one second, a press counts again, because the user has seen the new content
 * by then.
 */
const isRepeated = (press: Press) =>
  !!lastPress &&
  press.at - lastPress.repeatedAt < TimeDelay.delay500 &&
  press.at - lastPress.at < TimeDelay.delay1000 &&
  isNear(press);

/**
 * Whether the press is the second half of a double press and hits something new. It must not move
 * the focus to a new field, which would open the keyboard, or away from a new page. `registerPress`
 * can't prevent this, because browsers move the focus before they fire the click.
 */
export const shouldKeepFocus = (press: Press) =>
  isRepeated(press) && (!press.control || isNew(press.control));

/**
 * Returns a function that returns false after the user has pressed another control. Scrolling
 * doesn't count as a press.
 */
export const rememberControl = () => {
  const control = lastPress?.control;
  return () => !lastPress || lastPress.control === control;
};

let pausedUntil = 0;

/**
 * Ignores all presses for half a second. Call this when a native dialog has closed: the app doesn't
 * know where the user pressed the dialog, so the next press may be the second half of a double
 * press.
 */
export const pausePresses = () => {
  pausedUntil = performance.now() + TimeDelay.delay500;
};

/**
 * Call this once for each press, before any control handles it. Returns true if the press must be
 * ignored: during the pause after a native dialog (`pausePresses`), and if it is the second half of
 * a double press and would hit a control that has only just appeared.
 */
export const registerPress = (press: Press) => {
  if (performance.now() < pausedUntil) {
    return true;
  }
  if (lastPress && isRepeated(press) && isNew(press.control)) {
    // Continue the series, so that a quick third press is ignored too.
    lastPress.repeatedAt = press.at;
    return true;
  }
  const {control} = press;
  if (control) {
    lastPress = {
      ...press,
      control,
      text: control.textContent,
      box: control.getBoundingClientRect(),
      repeatedAt: press.at,
    };
  }
  return false;
};
