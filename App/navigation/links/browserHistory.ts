import type {
  InitialState,
  NavigationContainerRefWithCurrent,
  ParamListBase,
} from '@react-navigation/native';

type BrowserHistory = {
  /** What the address asks for when the app starts. */
  getStart: () => InitialState | undefined;
  /** Keeps the browser's history in step with the screens. */
  follow: (container: NavigationContainerRefWithCurrent<ParamListBase>) => () => void;
};

/** Phones have none: the system hands links over, and "back" belongs to the navigation. */
export const browserHistory: BrowserHistory = {
  getStart: () => undefined,
  follow: () => () => undefined,
};
