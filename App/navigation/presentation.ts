import {deviceConfig} from 'App/config/deviceConfig';
import type {NavigationState, ParamListBase, PartialState} from '@react-navigation/native';
import type {
  NativeStackNavigationOptions,
  NativeStackNavigationProp,
} from '@react-navigation/native-stack';

type Page = {key?: string; state?: NavigationState | PartialState<NavigationState>};

export type PlaceInStack = {
  route: {key: string};
  navigation: Pick<NativeStackNavigationProp<ParamListBase>, 'getState'>;
};

/**
 * Whether a page is modal, by route key. Stored when the page opens, because iOS can't change how
 * an open page is presented.
 */
const modalByKey = new Map<string, boolean>();

const getPageBelow = ({route, navigation}: PlaceInStack): Page | undefined => {
  const {routes} = navigation.getState();
  return routes[routes.findIndex(({key}) => key === route.key) - 1];
};

/** Whether the page is modal, or contains a stack whose visible page is modal. */
const showsModal = ({key = '', state}: Page): boolean => {
  const visiblePage: Page | undefined = state?.routes[state.index ?? state.routes.length - 1];
  return !!modalByKey.get(key) || (!!visiblePage && showsModal(visiblePage));
};

/**
 * Chooses how a page opens if its own options don't say so. On top of a modal page, a page must be
 * modal, too: iOS shows modal pages above all cards, so a card would open behind the modal page.
 * Such a page can only be closed with its button, not with a swipe.
 */
export const choosePresentation = (
  props: PlaceInStack,
): NativeStackNavigationOptions['presentation'] => {
  const below = getPageBelow(props);
  const opensOnModal = deviceConfig.isIOS && !!below && showsModal(below);
  return (modalByKey.get(props.route.key) ?? opensOnModal) ? 'fullScreenModal' : 'card';
};

/**
 * Returns whether a page is modal, and stores the result in `modalByKey`. The first page of a stack
 * is never modal, whatever its options say.
 */
export const isModalPage = (
  props: PlaceInStack,
  {presentation}: NativeStackNavigationOptions,
): boolean => {
  const {key} = props.route;
  const isModal = modalByKey.get(key) ?? (presentation !== 'card' && !!getPageBelow(props));
  modalByKey.set(key, isModal);
  return isModal;
};
