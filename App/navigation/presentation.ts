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
 * Whether a page is modal, by route key. The value never changes while the page is open, because
 * iOS can't change it.
 */
const modalByKey = new Map<string, boolean>();

const getPageBelow = ({route, navigation}: PlaceInStack): Page | undefined => {
  const {routes} = navigation.getState();
  return routes[routes.findIndex(({key}) => key === route.key) - 1];
};

/** Whether the page is modal, or the visible page in a stack inside it. */
const showsModal = ({key = '', state}: Page): boolean => {
  const visiblePage: Page | undefined = state?.routes[state.index ?? state.routes.length - 1];
  return !!modalByKey.get(key) || (!!visiblePage && showsModal(visiblePage));
};

/**
 * Chooses how a page opens if its own options don't say so. iOS shows a modal page above all cards
 * of the app, even above later ones. A card would therefore open behind it, so a page on top of a
 * modal page must be modal, too. Only its button closes such a page, not a swipe. Cards in a stack
 * inside it can still be closed with a swipe.
 */
export const choosePresentation = (
  props: PlaceInStack,
): NativeStackNavigationOptions['presentation'] => {
  const below = getPageBelow(props);
  const opensOnModal = deviceConfig.isIOS && !!below && showsModal(below);
  return (modalByKey.get(props.route.key) ?? opensOnModal) ? 'fullScreenModal' : 'card';
};

/**
 * Returns whether a page is modal. The result for a page never changes, because iOS can't change an
 * open page. The first page of a stack is never modal, whatever its options say.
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
