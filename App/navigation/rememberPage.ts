import {getPageKey} from './navigationHandle';

/** Whether the user is still on the same page as before. True if no page was open yet. */
export type IsHere = () => boolean;

/**
 * Call this before a request, and the returned function before you open a page for the response. It
 * returns false if the user has left the page in the meantime.
 */
export const rememberPage = (): IsHere => {
  const page = getPageKey();
  return () => !page || page === getPageKey();
};

let lastPressed: unknown;

/**
 * Like `rememberPage`, for a press that opens something after the response. The returned function
 * also returns false if another press has called `rememberPress` since. Presses that start the same
 * request count as one press if they pass the same `what`.
 */
export const rememberPress = (what: unknown = {}): IsHere => {
  const isOnPage = rememberPage();
  lastPressed = what;
  return () => what === lastPressed && isOnPage();
};
