import type {ResolvedRoute} from 'App/api/records/app';
import {type ActiveRoute, getShownRoutes, hasRoute} from 'App/helpers/navigation/navigationState';
import type {NavigationState} from '@react-navigation/native';
import type {RouteName, RouteParams, ScreenName} from './routes';

/** Params of unknown types, for example from a server or a link. */
export type Params = Record<string, unknown>;

/** `params` is optional if the route requires none. */
type To<Name extends RouteName> = object extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]];

/** Opens screens from anywhere, without a `navigation` prop. */
export type NavigationHandle = {
  /**
   * Opens a page in the current stack, or in the tab or flow that contains its route. If the page
   * is already open in the current stack, goes back to it, unless it shows another order.
   */
  navigate: <Name extends RouteName>(name: Name, ...to: To<Name>) => void;
  /** Opens a new page, even if another page of the same route is open. */
  push: <Name extends RouteName>(name: Name, ...to: To<Name>) => void;
  /** Preloads the code of a page that the user will probably open next. */
  prepare: (name: ScreenName) => void;
  /** Goes back to a route and closes the pages on top of it. */
  popTo: <Name extends RouteName>(name: Name, ...to: To<Name>) => void;
  /**
   * Opens a page and closes the finished ones in the same stack, for example the steps of a claim.
   * `isDone` selects them by name.
   */
  replaceDone: <Name extends RouteName>(
    isDone: (name: string) => boolean,
    name: Name,
    ...to: To<Name>
  ) => void;
  /**
   * Opens the page that a server names, if there is such a route. `params.tabName` can name the tab
   * or flow to open it in.
   */
  open: (name: string, params?: Params) => void;
  /** Returns false if there is no page to go back to. */
  goBack: () => boolean;
  /** Closes all pages in all tabs, so that the next user doesn't see them. */
  resetToMain: () => void;
  /** State of all open pages, in every tab and flow. Undefined before the app has started. */
  getRootState: () => NavigationState | undefined;
  /** Replaces all open pages. */
  resetRoot: (pages: NavigationState) => void;
  setParams: (params: Params) => void;
  getCurrentRoute: () => ActiveRoute | undefined;
  /** The current route. While another page is opening, this is still the previous one. */
  prevNavigationRef?: ActiveRoute;
  /** Opens the page for a link. `route` is the server's description of this page. */
  handleRoutesLoad: (link: string, route: ResolvedRoute, extraParams?: Params) => void;
  /** Opens a link in the web view, because the server couldn't say which page it leads to. */
  handleRoutesError: (link: string) => void;
};

let instance: NavigationHandle | undefined;

/**
 * Returns the handle of the mounted navigation. Undefined before the app has started, and while it
 * shows no pages, for example because it must be updated.
 */
export const getInstance = () => instance;

/**
 * Key of the current page. Compare it before and after a request to find out whether the user has
 * left the page.
 */
export const getPageKey = () => instance?.getCurrentRoute()?.key;

/** Whether a page is still open, even if others cover it. */
export const isPageOpen = (key: string) => hasRoute(instance?.getRootState(), key);

/**
 * Whether a key from `getPageKey` belongs to the current page. Also accepts the key of the flow
 * around the page, because `getPageKey` returns this key if the flow has just opened.
 */
export const isPageFocused = (key: string) =>
  getShownRoutes(instance?.getRootState()).some(route => route.key === key);

export const setInstance = (handle?: NavigationHandle) => {
  instance = handle;
};
