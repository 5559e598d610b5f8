import type {Route, State} from 'App/navigation/links/webAddress';
import type {RouteName} from 'App/navigation/routes';

export type ActiveRoute = {name?: RouteName; key?: string; params?: object};

export type RouteState = ActiveRoute & {
  type?: string;
  routes?: readonly RouteState[];
  index?: number;
};

/** Returns the focused route of a navigator, but not of the navigators nested in it. */
export const getActiveRouteState = (state?: RouteState): RouteState | undefined => {
  const route = state?.routes?.[state.index ?? -1];
  return route ? getActiveRouteState(route) : state;
};

/** Returns the focused routes, from the outermost to the innermost. */
export const getShownRoutes = (state?: State): Route[] => {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route ? [route, ...getShownRoutes(route.state)] : [];
};

export const hasRoute = (state: State | undefined, key?: string): boolean =>
  !!state?.routes.some(route => route.key === key || hasRoute(route.state, key));

type Navigation = {
  getParent?: () => {getState: () => RouteState | undefined} | undefined;
};

/**
 * Whether the screen was opened from a story. The story is then the second route of the parent
 * navigator.
 */
export const checkNavigationFromStories = (navigation?: Navigation): boolean =>
  navigation?.getParent?.()?.getState()?.routes?.[1]?.name === 'Story';

/** Whether the screen is outside the tab navigator and therefore has no tab bar. */
export const isTabsHiden = (navigation?: Navigation): boolean =>
  !!navigation?.getParent && navigation.getParent()?.getState()?.type !== 'tab';
