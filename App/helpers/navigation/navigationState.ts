import type {Route, State} from 'App/navigation/links/webAddress';
import type {RouteName} from 'App/navigation/routes';

export type ActiveRoute = {name?: RouteName; key?: string; params?: object};

export type RouteState = ActiveRoute & {
  type?: string;
  routes?: readonly RouteState[];
  index?: number;
};

/** The route in front of a navigator's state; of what its screen holds in turn, nothing. */
export const getActiveRouteState = (state?: RouteState): RouteState | undefined => {
  const route = state?.routes?.[state.index ?? -1];
  return route ? getActiveRouteState(route) : state;
};

/** From the outermost route to the one on screen. */
export const getShownRoutes = (state?: State): Route[] => {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route ? [route, ...getShownRoutes(route.state)] : [];
};

export const hasRoute = (state: State | undefined, key?: string): boolean =>
  !!state?.routes.some(route => route.key === key || hasRoute(route.state, key));

type Navigation = {
  getParent?: () => {getState: () => RouteState | undefined} | undefined;
};

/** Whether the tabs lead to a story that lies over them, and this screen to what it tells of. */
export const checkNavigationFromStories = (navigation?: Navigation): boolean =>
  navigation?.getParent?.()?.getState()?.routes?.[1]?.name === 'Story';

/** Whether a screen stands without the tabs below it. */
export const isTabsHiden = (navigation?: Navigation): boolean =>
  !!navigation?.getParent && navigation.getParent()?.getState()?.type !== 'tab';
