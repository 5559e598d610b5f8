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
const presented = new Map<string, boolean>();

const getPageBelow = ({route, navigation}: PlaceInStack): Page | undefined => {
  const {routes} = navigation.getState();
  return routes[routes.findIndex(({key}) => key === route.key) - 1];
};

/** Whether the page is modal, or the visible page in a stack inside it. */
const showsPresented = ({key = '', state}: Page): boolean => {
  const inSight: Page | undefined = state?.routes[state.index ?? state.routes.length - 1];
  return !!presented.get(key) || (!!inSight && showsPresented(inSight));
};

/**
 * Chooses how a page opens if its own options don't say so. iOS shows a modal page above all cards
 * of the app, even above later ones. A card would therefore open behind it, so a page on top of a
 * modal page must be modal, too. A swipe from the edge doesn't close such a page, only its button
 * does. Cards in a stack inside it can still be swiped.
 */
export const choosePresentation = (
  place: PlaceInStack,
): NativeStackNavigationOptions['presentation'] => {
  const below = getPageBelow(place);
  const opensOverPresented = deviceConfig.isIOS && !!below && showsPresented(below);
  return (presented.get(place.route.key) ?? opensOverPresented) ? 'fullScreenModal' : 'card';
};

/**
 * Returns and stores whether a page is modal. The first page of a stack never is, whatever its
 * options say.
 */
export const isPresented = (
  place: PlaceInStack,
  {presentation}: NativeStackNavigationOptions,
): boolean => {
  const {key} = place.route;
  const isKnown = presented.get(key) ?? (presentation !== 'card' && !!getPageBelow(place));
  presented.set(key, isKnown);
  return isKnown;
};
