import type {
  InitialState,
  NavigationContainerRefWithCurrent,
  ParamListBase,
} from '@react-navigation/native';

type BrowserHistory = {
  /** Returns the pages that the URL points to when the app starts. */
  getStart: () => InitialState | undefined;
  /**
   * Keeps the browser's history in sync with the open pages. Returns a function that stops this.
   */
  attach: (container: NavigationContainerRefWithCurrent<ParamListBase>) => () => void;
};

/** Does nothing on phones: the OS passes links to the app, and React Navigation handles "back". */
export const browserHistory: BrowserHistory = {
  getStart: () => undefined,
  attach: () => () => undefined,
};
