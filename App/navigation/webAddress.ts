import {isOwnAddress, processLink} from 'App/helpers/links';
import type {
  LinkingOptions,
  NavigationState,
  ParamListBase,
  PartialState,
} from '@react-navigation/native';
import {AllScreens, ContentScreens, SocialScreens} from './registry';
import type {RouteGroup} from './screen';
import {tabGroups} from './tabs';

type State = Partial<NavigationState> | PartialState<NavigationState>;
type PartialRoute = PartialState<NavigationState>['routes'][number];

const TAB_PATHS: Record<string, string> = {
  TabCatalog: 'home',
  TabSearch: 'catalog',
  TabCart: 'cart',
  TabWish: 'wish',
  TabProfile: 'profile',
};
const tabOf = (path?: string) => Object.keys(TAB_PATHS).find(tab => TAB_PATHS[tab] === path);

const getFirstScreen = (tab: string) =>
  Object.keys(tabGroups[tab as keyof typeof tabGroups][0] ?? {})[0] ?? '';

/** From the outermost route to the one on screen. */
const getShownRoutes = (state?: State): PartialRoute[] => {
  const route = state?.routes?.[state.index ?? (state.routes?.length ?? 0) - 1] as
    | PartialRoute
    | undefined;
  return route ? [route, ...getShownRoutes(route.state)] : [];
};

/** What a screen tells its header comes again with the screen. */
const HEADER_STATE = ['disabled', 'hideLeftButtons', 'hideNavBar', 'hideRightButtons', 'isSearch'];

/** What a page consists of or runs: only the app itself may give it. */
const PAGE_CONTENT = ['content', 'html', 'injectScript'];

/** Whoever writes an address could show a page of his own in the app's frame. */
const isForeign = (params: Record<string, unknown>) =>
  PAGE_CONTENT.some(name => name in params) ||
  ('url' in params && !isOwnAddress(processLink(String(params.url))));

/** A page that the app had put together itself is gone with a reload. */
const isGone = (screen: string, params: Record<string, unknown>) =>
  Object.hasOwn({...ContentScreens, ...SocialScreens}, screen) &&
  !('url' in params || 'infoPageId' in params);

const routes: RouteGroup = {...AllScreens, ...ContentScreens};

/** Only what can be written down and isn't known anyway; functions and screens' own objects stay out of the address. */
const toQuery = ({name, params = {}}: PartialRoute) => {
  const known: Record<string, unknown> = routes[name]?.initialParams ?? {};
  const plain = Object.entries(params).filter(
    ([key, value]) =>
      ['string', 'number', 'boolean'].includes(typeof value) &&
      value !== known[key] &&
      !HEADER_STATE.includes(key) &&
      !PAGE_CONTENT.includes(key),
  );
  return plain.length
    ? `?${plain.map(([name, value]) => `${name}=${encodeURIComponent(JSON.stringify(value))}`).join('&')}`
    : '';
};

const toParams = (query = '') =>
  Object.fromEntries(
    [...new URLSearchParams(query)].map(([name, value]) => {
      try {
        return [name, JSON.parse(value)];
      } catch {
        return [name, value];
      }
    }),
  );

const START: PartialState<NavigationState> = {routes: [{name: 'Main'}]};

/** Lets the address of a browser follow the screen shown: `/cart`, `/home/ItemView?itemId=5`. */
export const webAddress: LinkingOptions<ParamListBase> = {
  prefixes: [],
  // Links of the marketplace go through the app's own resolution.
  enabled: typeof document !== 'undefined',
  getPathFromState: state => {
    const shown = getShownRoutes(state);
    const [outer, screen] = shown[0]?.name === 'Main' ? shown.slice(1) : shown;
    if (!outer) {
      return '/';
    }
    const tabPath = TAB_PATHS[outer.name];
    if (tabPath && (!screen || screen.name === getFirstScreen(outer.name))) {
      return outer.name === 'TabCatalog' ? '/' : `/${tabPath}`;
    }
    const path = [tabPath ?? outer.name, screen?.name].filter(Boolean).join('/');
    return `/${path}${toQuery(screen ?? outer)}`;
  },
  getStateFromPath: address => {
    const [path = '', query] = address.split('?');
    const [outer, screen] = path.split('/').filter(Boolean);
    const params = toParams(query);
    if (!outer || isForeign(params) || isGone(screen ?? '', params)) {
      return START;
    }
    const tab = tabOf(outer);
    if (!tab) {
      return {
        index: 1,
        routes: [
          {name: 'Main'},
          screen ? {name: outer, state: {routes: [{name: screen, params}]}} : {name: outer, params},
        ],
      };
    }
    const stack = screen
      ? {index: 1, routes: [{name: getFirstScreen(tab)}, {name: screen, params}]}
      : undefined;
    return {routes: [{name: 'Main', state: {routes: [{name: tab, state: stack}]}}]};
  },
};
