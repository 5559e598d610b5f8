import type {NavigationContainerRefWithCurrent, ParamListBase} from '@react-navigation/native';

type FocusRestorer = {
  /**
   * Restores the keyboard focus when the user returns to a page. Returns a function that stops
   * this.
   */
  attach: (container: NavigationContainerRefWithCurrent<ParamListBase>) => () => void;
};

/** Does nothing, because Android and iOS restore the focus automatically. */
export const focusRestorer: FocusRestorer = {attach: () => () => undefined};
