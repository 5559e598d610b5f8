import {getShownRoutes} from 'App/helpers/navigation/navigationState';
import {toRecord} from 'App/helpers/server/coerce';
import {flows} from 'App/navigation/flows';
import {AllScreens, RootScreens} from 'App/navigation/registry';
import {getGroups, isFlow, isTab} from 'App/navigation/routeOwner';
import type {FlowName, TabName} from 'App/navigation/routes';
import type {AnyGroup, RouteEntry} from 'App/navigation/screen';
import {parseUrlParams, stringifyUrlParams} from './urlParams';

/** What is read and given of the navigation's state. */
export type State = {
  index?: number;
  type?: string;
  routes: readonly Route[];
  /** The tabs as they were visited. */
  history?: readonly unknown[];
};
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

const findEntry = (groups: readonly AnyGroup[], name: string): RouteEntry<never> | undefined =>
  groups.findLast(group => Object.hasOwn(group, name))?.[name];

/** A page that has its name from a flow may be opened as that is, with its params one level deeper. */
const toQuery = (groups: readonly AnyGroup[], {name, params = {}}: Route) =>
  stringifyUrlParams(findEntry(groups, name)?.urlParams ?? {}, {
    ...('params' in params && toRecord(params.params)),
    ...params,
  });

/** Whether two pages have the same address. One without any is like no other: what it shows, only its opener knows. */
export const isSamePage = (page: Route, {name, params}: Partial<Route> = {}): boolean =>
  page.name === name &&
  !!findEntry([AllScreens], name)?.urlParams &&
  toQuery([AllScreens], page) === toQuery([AllScreens], {name, params});

/** Of a page in its tab or its flow, or of one that lies over all by itself. */
const writePage = (home: Route, page?: Route): string => {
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

/** The address of the screen shown: `/cart`, `/home/ItemView?itemId=5`. */
export const getAddress = (state?: State): string => {
  const shown = getShownRoutes(state);
  const [home, page] = shown[0]?.name === 'Main' ? shown.slice(1) : shown;
  return home ? writePage(home, page) : '/';
};

/** The addresses of the pages that the one shown lies over, the lowest first: those of its tab and of each flow. */
export const getPagesBelow = ({routes: [main, ...over]}: State): string[] => {
  const homes = [...getShownRoutes(main?.state).slice(0, 1), ...over];
  return homes
    .flatMap(home => (home.state?.routes ?? [undefined]).map(page => writePage(home, page)))
    .slice(0, -1);
};

/** A page with what the address brings for it; none if that isn't enough, or no address leads there. */
const readPage = (groups: readonly AnyGroup[], name = '', query = ''): Route | undefined => {
  const kinds = findEntry(groups, name)?.urlParams;
  const params = kinds && parseUrlParams(kinds, query);
  return params ? {name, params} : undefined;
};

/** A later step is nothing without those before it: whoever reloads it begins with the first. */
const readFlow = (flow: FlowName, name?: string, query?: string) => {
  const {groups, first} = flows[flow];
  return readPage(groups, name, query) ?? readPage(groups, first);
};

const openTab = (tab: TabName, page?: Route): Route => ({
  name: tab,
  state: {routes: [{name: getFirstScreen(tab)}, ...(page ? [page] : [])]},
});

/** The tab or the flow that an address leads to, with its page. Where it makes no sense, the nearest one opens. */
const readHome = (address: string): Route => {
  const [path = '', query] = address.split('?');
  const [home = '', screen] = path.split('/').filter(Boolean);
  const tab = tabOf(home);
  if (isTab(tab)) {
    return openTab(tab, readPage(getGroups(tab), screen, query));
  }
  const page = isFlow(home) ? readFlow(home, screen, query) : readPage([RootScreens], home, query);
  if (!page) {
    return openTab('TabCatalog');
  }
  return isFlow(home) ? {name: home, state: {routes: [page]}} : page;
};

/** Some pages have no address of their own, others miss something that only the app gives them. */
const leadsBack = (address: string) => {
  const home = readHome(address);
  const [path] = writePage(home, home.state?.routes.at(-1)).split('?');
  return path === address.split('?')[0];
};

/** Pages that lie over each other in the same tab or flow share it. */
const joinHomes = (homes: readonly Route[]): Route[] => {
  const joined: Route[] = [];
  for (const home of homes) {
    const below = joined.at(-1);
    if (below?.state && home.state && below.name === home.name) {
      // The tab's own page is there already.
      const pages = home.state.routes.slice(isTab(home.name) ? 1 : 0);
      joined.pop();
      joined.push({...below, state: {routes: [...below.state.routes, ...pages]}});
    } else {
      joined.push(home);
    }
  }
  return joined;
};

/**
 * The screens that an address leads to, over those that lay below it. Anybody can write one. A page that it doesn't
 * lead back to gives way to the one below.
 */
export const getStateFromPath = (address: string, below: readonly string[] = []): State => {
  const found = [...below, address].filter(leadsBack);
  const homes = joinHomes((found.length ? found : [address]).map(readHome));
  const over = homes.filter(({name}) => !isTab(name));
  const flow = over[0]?.name;
  const tab =
    homes.findLast(({name}) => isTab(name)) ??
    openTab(isFlow(flow) ? flows[flow].tab : 'TabCatalog');
  return {routes: [{name: 'Main', state: {routes: [tab]}}, ...over]};
};
