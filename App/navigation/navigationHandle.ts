import type {ResolvedRoute} from 'App/api/records/app';
import {type ActiveRoute, getShownRoutes, hasRoute} from 'App/helpers/navigation/navigationState';
import type {NavigationState} from '@react-navigation/native';
import type {RouteName, RouteParams, ScreenName} from './routes';

/** Params from outside the app: nobody knows yet what they are. */
export type Params = Record<string, unknown>;

/** Params can be left out where the route needs none. */
type To<Name extends RouteName> = object extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]];

/** What anybody may ask of the navigation, without holding a navigation object. */
export type NavigationHandle = {
  /** Goes to a route wherever it is: back to it, on to it, or into the tab that has it. */
  navigate: <Name extends RouteName>(name: Name, ...to: To<Name>) => void;
  /** Opens a page anew, over others of its kind. */
  push: <Name extends RouteName>(name: Name, ...to: To<Name>) => void;
  /** Fetches the code of a page that is likely to be opened next. */
  prepare: (name: ScreenName) => void;
  /** Closes what lies over a route. */
  popTo: <Name extends RouteName>(name: Name, ...to: To<Name>) => void;
  /** Opens a page in place of those around it that belong to something that is done with. */
  replaceDone: <Name extends RouteName>(
    isDone: (name: string) => boolean,
    name: Name,
    ...to: To<Name>
  ) => void;
  /** Goes where a server says, if there is such a route. `tabName` in the params names the tab or flow to open it in. */
  open: (name: string, params?: Params) => void;
  goBack: () => boolean;
  /** Closes all that is open, in every tab: nobody sees the pages of whoever used the app before. */
  resetToMain: () => void;
  /** All that is open, in every tab and flow; nothing before the app has started. */
  getRootState: () => NavigationState | undefined;
  /** Shows these in place of all that is open. */
  resetRoot: (pages: NavigationState) => void;
  setParams: (params: Params) => void;
  getCurrentRoute: () => ActiveRoute | undefined;
  /** The route on screen at the last change, for whoever compares it with the current one. */
  prevNavigationRef?: ActiveRoute;
  handleRoutesLoad: (link: string, route: ResolvedRoute, extraParams?: Params) => void;
  handleRoutesError: (link: string) => void;
};

let instance: NavigationHandle | undefined;

/** The mounted navigation; none before the app has started and while it shows something else. */
export const getInstance = () => instance;

/** Names the page on screen: after an answer, only who is still on the page that asked is led on. */
export const getPageKey = () => instance?.getCurrentRoute()?.key;

/** Whether a page is still there, if only under others. */
export const isPageOpen = (key: string) => hasRoute(instance?.getRootState(), key);

/** Whether it is the one on screen, or the flow that has it: a flow has no page yet when it is opened. */
export const isPageFocused = (key: string) =>
  getShownRoutes(instance?.getRootState()).some(route => route.key === key);

export const setInstance = (handle?: NavigationHandle) => {
  instance = handle;
};
