import type {NavigationContainerRefWithCurrent, ParamListBase} from '@react-navigation/native';

type FocusRestorer = {
  /** Whoever comes back to a page finds the keyboard's focus where he left it. */
  follow: (container: NavigationContainerRefWithCurrent<ParamListBase>) => () => void;
};

/** Phones do so by themselves. */
export const focusRestorer: FocusRestorer = {follow: () => () => undefined};
