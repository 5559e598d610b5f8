import {getPageKey} from './navigationHandle';

/** Whether the buyer is still on the page that was in sight. Whoever had none yet is nowhere else. */
export type IsHere = () => boolean;

/** What an answer leads to happens on the page that asked: to be called before the server is asked. */
export const rememberPage = (): IsHere => {
  const page = getPageKey();
  return () => !page || page === getPageKey();
};

let lastPressed: unknown;

/**
 * The same for a press that opens something once it is answered. Of several the buyer waits for the last: it tells also whether
 * he has pressed nothing else of the kind since. `what` names what is asked for once, however often it is pressed.
 */
export const rememberPress = (what: unknown = {}): IsHere => {
  const isOnPage = rememberPage();
  lastPressed = what;
  return () => what === lastPressed && isOnPage();
};
