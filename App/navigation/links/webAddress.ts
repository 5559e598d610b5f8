import {toRecord} from 'App/helpers/server/answers';
import {flows} from 'App/navigation/flows';
import {RootScreens} from 'App/navigation/registry';
import {getGroups, isFlow, isTab} from 'App/navigation/routeHome';
import type {FlowName, TabName} from 'App/navigation/routes';
import type {AnyGroup, RouteEntry} from 'App/navigation/screen';
import {readAddress, writeAddress} from './addressParams';

/** What is read and given of the navigation's state. */
export type State = {index?: number; type?: string; routes: readonly Route[]};
export type Route = {name: string; key?: string; params?: object; state?: State};

const TAB_PATHS: Record<TabName, string> = {
  TabCatalog: 'home',
  TabSearch: 'catalog',
  TabCart: 'cart',
  TabWish: 'wish',
  TabProfile: 'profile',
};
const tabOf = (path: string) =>
  Object.keys(TAB_PATHS).find(tab => TAB_PATHS[tab as TabName] === path);

const getFirstScreen = (tab: TabName) => Object.keys(getGroups(tab)[0] ?? {})[0] ?? '';

/** From the outermost route to the one on screen. */
export const getShownRoutes = (state?: State): Route[] => {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route ? [route, ...getShownRoutes(route.state)] : [];
};

const findEntry = (groups: readonly AnyGroup[], name: string): RouteEntry<never> | undefined =>
  groups.findLast(group => Object.hasOwn(group, name))?.[name];

/** A page that has its name from a flow may be opened as that is, with its params one level deeper. */
const toQuery = (groups: readonly AnyGroup[], {name, params = {}}: Route) =>
  writeAddress(findEntry(groups, name)?.address ?? {}, {
    ...('params' in params && toRecord(params.params)),
    ...params,
  });

/** The address of the screen shown: `/cart`, `/home/ItemView?itemId=5`. */
export const getAddress = (state?: State): string => {
  const shown = getShownRoutes(state);
  const [home, page] = shown[0]?.name === 'Main' ? shown.slice(1) : shown;
  if (!home) {
    return '/';
  }
  if (isTab(home.name)) {
    const path = TAB_PATHS[home.name];
    const query = page && toQuery(getGroups(home.name), page);
    // The tab's own page can stand there again for something else, as one of the lists of wishes does.
    if (!page || (page.name === getFirstScreen(home.name) && !query)) {
      return home.name === 'TabCatalog' ? '/' : `/${path}`;
    }
    return `/${path}/${page.name}${query}`;
  }
  return page && isFlow(home.name)
    ? `/${home.name}/${page.name}${toQuery(getGroups(home.name), page)}`
    : `/${home.name}${toQuery([RootScreens], home)}`;
};

/** A page with what the address brings for it; none if that isn't enough, or no address leads there. */
const readPage = (groups: readonly AnyGroup[], name = '', query = ''): Route | undefined => {
  const kinds = findEntry(groups, name)?.address;
  const params = kinds && readAddress(kinds, query);
  return params ? {name, params} : undefined;
};

/** A later step is nothing without those before it: whoever reloads it begins with the first. */
const readFlow = (flow: FlowName, name?: string, query?: string) => {
  const {groups, first} = flows[flow];
  return readPage(groups, name, query) ?? readPage(groups, first);
};

const inTab = (tab: TabName, page?: Route): State => {
  const routes = [{name: getFirstScreen(tab)}, ...(page ? [page] : [])];
  const stack = {index: routes.length - 1, routes};
  return {routes: [{name: 'Main', state: {routes: [{name: tab, state: stack}]}}]};
};

/** The screens that an address leads to. Anybody can write one: where it makes no sense, the nearest page opens. */
export const readState = (address: string): State => {
  const [path = '', query] = address.split('?');
  const [home = '', screen] = path.split('/').filter(Boolean);
  const tab = tabOf(home);
  if (isTab(tab)) {
    return inTab(tab, readPage(getGroups(tab), screen, query));
  }
  const page = isFlow(home) ? readFlow(home, screen, query) : readPage([RootScreens], home, query);
  if (!page) {
    return inTab('TabCatalog');
  }
  const over = isFlow(home) ? {name: home, state: {routes: [page]}} : page;
  const {routes} = inTab(isFlow(home) ? flows[home].tab : 'TabCatalog');
  return {index: 1, routes: [...routes, over]};
};

/** The page of a tab, and that tab, in the state of an address. */
const getTab = ({routes: [main]}: State): Route | undefined => getShownRoutes(main?.state)[0];

/** The addresses of the tab's pages that lie below the one shown, its first page first. */
export const getPagesBelow = (state: State): string[] => {
  const tab = getTab(state);
  const isInTab = getShownRoutes(state)[0]?.name === 'Main';
  const pages = tab?.state?.routes.slice(0, isInTab ? -1 : undefined) ?? [];
  return tab && isTab(tab.name)
    ? pages.map((page, place) => getAddress(inTab(tab.name as TabName, place ? page : undefined)))
    : [];
};

/** Puts the page of an address over those of others, which `getPagesBelow` has told. */
export const putOver = (below: readonly string[], state: State): State => {
  const [main, ...over] = state.routes;
  const tabs = [...below.map(readState), ...(over.length ? [] : [state])].map(getTab);
  const {name} = tabs.at(-1) ?? {};
  if (!main || !isTab(name)) {
    return state;
  }
  const pages = tabs.flatMap(tab => tab?.state?.routes.slice(1) ?? []);
  const routes = [{name: getFirstScreen(name)}, ...pages];
  const stack = {index: pages.length, routes};
  return {...state, routes: [{...main, state: {routes: [{name, state: stack}]}}, ...over]};
};
