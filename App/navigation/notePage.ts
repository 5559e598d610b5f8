import {getPageKey} from './navigationHandle';

/** Whether the buyer is still on the page that was in sight. Whoever had none yet is nowhere else. */
export type IsHere = () => boolean;

/** What an answer leads to happens on the page that asked: to be called before the server is asked. */
export const notePage = (): IsHere => {
  const page = getPageKey();
  return () => !page || page === getPageKey();
};

let lastPress: object | undefined;

/**
 * The same for a press that opens something once it is answered. Of several the buyer waits for the last: it tells also whether
 * he has pressed nothing of the kind since.
 */
export const notePress = (): IsHere => {
  const isOnPage = notePage();
  const press = {};
  lastPress = press;
  return () => press === lastPress && isOnPage();
};
