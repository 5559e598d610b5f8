import type {ResolvedRoute} from 'App/api/records/app';
import type {ActiveRoute} from 'App/helpers/navigationState';

export type Params = Record<string, unknown>;

/** What anybody may ask of the navigation, without holding a navigation object. */
export type NavigationHandle = {
  /** Goes to a route wherever it is: back to it, on to it, or into the tab that has it. */
  navigate: (name: string, params?: Params) => void;
  push: (name: string, params?: Params) => void;
  popTo: (name: string, params?: Params) => void;
  goBack: () => boolean;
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

export const setInstance = (handle?: NavigationHandle) => {
  instance = handle;
};
