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

/** Whether its stack presents a page, by the page's key. It stays as it was opened: the system can't change that. */
const presented = new Map<string, boolean>();

const getPageBelow = ({route, navigation}: PlaceInStack): Page | undefined => {
  const {routes} = navigation.getState();
  return routes[routes.findIndex(({key}) => key === route.key) - 1];
};

/** Whether what one sees of the page is presented, by its own stack or by one in it. */
const showsPresented = ({key = '', state}: Page): boolean => {
  const inSight: Page | undefined = state?.routes[state.index ?? state.routes.length - 1];
  return !!presented.get(key) || (!!inSight && showsPresented(inSight));
};

/**
 * How a page opens that doesn't say so itself. iPhones lay whatever a stack presents over all of the app's cards,
 * also over those that come later: such a page would open behind the one in sight. So what opens over a presented
 * page is presented, too. No swipe from the edge closes it, only its button; the cards that it leads to have theirs.
 */
export const choosePresentation = (
  place: PlaceInStack,
): NativeStackNavigationOptions['presentation'] => {
  const below = getPageBelow(place);
  const opensOverPresented = deviceConfig.isIOS && !!below && showsPresented(below);
  return (presented.get(place.route.key) ?? opensOverPresented) ? 'fullScreenModal' : 'card';
};

/** The first page of a stack is a card, whatever it says. */
export const isPresented = (
  place: PlaceInStack,
  {presentation}: NativeStackNavigationOptions,
): boolean => {
  const {key} = place.route;
  const isKnown = presented.get(key) ?? (presentation !== 'card' && !!getPageBelow(place));
  presented.set(key, isKnown);
  return isKnown;
};
