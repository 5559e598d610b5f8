import type {NavigationContainerRefWithCurrent, ParamListBase} from '@react-navigation/native';

type DoublePress = {
  /** The second press of a double one does nothing on the page that the first has led to. */
  follow: (container: NavigationContainerRefWithCurrent<ParamListBase>) => () => void;
};

/** On phones a page slides in, and isn't there yet. */
export const doublePress: DoublePress = {follow: () => () => undefined};
