import {getShownRoutes} from 'App/helpers/navigation/navigationState';
import {toRecord} from 'App/helpers/server/coerce';
import {flows} from 'App/navigation/flows';
import {AllScreens, RootScreens} from 'App/navigation/registry';
import {getGroups, isFlow, isTab} from 'App/navigation/routeOwner';
import type {FlowName, TabName} from 'App/navigation/routes';
import type {AnyGroup, RouteEntry} from 'App/navigation/screen';
import {parseUrlParams, stringifyUrlParams} from './urlParams';

/** Parts of React Navigation's state that the app reads and restores. */
export type State = {
  index?: number;
  type?: string;
  routes: readonly Route[];
  /** Tabs in the order in which the user has visited them. */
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

/**
 * Returns the query string for a page. Also reads nested `params`: if a flow has the same name as
 * its first page, they contain the params of this page.
 */
const toQuery = (groups: readonly AnyGroup[], {name, params = {}}: Route) =>
  stringifyUrlParams(findEntry(groups, name)?.urlParams ?? {}, {
    ...('params' in params && toRecord(params.params)),
    ...params,
  });

/**
 * Whether two pages have the same route and the same params in their URLs. False for pages without
 * a URL, because they can't be compared.
 */
export const isSamePage = (page: Route, {name, params}: Partial<Route> = {}): boolean =>
  page.name === name &&
  !!findEntry([AllScreens], name)?.urlParams &&
  toQuery([AllScreens], page) === toQuery([AllScreens], {name, params});

/**
 * Returns the URL of a page in a tab or flow, or of a single screen that covers everything else.
 */
const writePage = (owner: Route, page?: Route): string => {
  const {name} = owner;
  if (isTab(name)) {
    const tabPath = `/${TAB_PATHS[name]}`;
    const query = page && toQuery(getGroups(name), page);
    // Leave out the name of the tab's first page, unless the page has params. For example, one of
    // the user's own wish lists needs its id in the URL.
    if (!page || (page.name === getFirstScreen(name) && !query)) {
      return name === 'TabCatalog' ? '/' : tabPath;
    }
    return `${tabPath}/${page.name}${query}`;
  }
  if (page && isFlow(name)) {
    return `/${name}/${page.name}${toQuery(getGroups(name), page)}`;
  }
  return `/${name}${toQuery([RootScreens], owner)}`;
};

/** Returns the URL of the current page, for example `/cart` or `/home/ItemView?itemId=5`. */
export const getAddress = (state?: State): string => {
  const shown = getShownRoutes(state);
  const [owner, page] = shown[0]?.name === 'Main' ? shown.slice(1) : shown;
  return owner ? writePage(owner, page) : '/';
};

/**
 * Returns the URLs of the pages below the current one, in its tab and in each flow. The lowest page
 * comes first.
 */
export const getPagesBelow = ({routes: [main, ...covering]}: State): string[] => {
  const owners = [...getShownRoutes(main?.state).slice(0, 1), ...covering];
  return owners
    .flatMap(owner => (owner.state?.routes ?? [undefined]).map(page => writePage(owner, page)))
    .slice(0, -1);
};

/**
 * Reads a page from a URL. Returns undefined if required params are missing, or if no URL may open
 * the page.
 */
const readPage = (groups: readonly AnyGroup[], name = '', query = ''): Route | undefined => {
  const types = findEntry(groups, name)?.urlParams;
  const params = types && parseUrlParams(types, query);
  return params ? {name, params} : undefined;
};

/**
 * Reads a flow's page from a URL. If this fails, tries the page that the flow names as `first`. For
 * example, a later step may need data that a reload has cleared.
 */
const readFlow = (flow: FlowName, name?: string, query?: string) => {
  const {groups, first} = flows[flow];
  return readPage(groups, name, query) ?? readPage(groups, first);
};

const createTabRoute = (tab: TabName, page?: Route): Route => ({
  name: tab,
  state: {routes: [{name: getFirstScreen(tab)}, ...(page ? [page] : [])]},
});

/**
 * Returns the tab or flow for a URL, with its page. If the URL is invalid, returns the nearest
 * valid page.
 */
const readOwner = (address: string): Route => {
  const [path = '', query] = address.split('?');
  const [owner = '', screen] = path.split('/').filter(Boolean);
  const tab = tabOf(owner);
  if (isTab(tab)) {
    return createTabRoute(tab, readPage(getGroups(tab), screen, query));
  }
  if (isFlow(owner)) {
    const page = readFlow(owner, screen, query);
    return page ? {name: owner, state: {routes: [page]}} : createTabRoute('TabCatalog');
  }
  return readPage([RootScreens], owner, query) ?? createTabRoute('TabCatalog');
};

/**
 * Whether a URL opens the page that it names. Some pages can't be opened by a URL, or need data
 * that only the app has.
 */
const canRestore = (address: string) => {
  const owner = readOwner(address);
  const [path] = writePage(owner, owner.state?.routes.at(-1)).split('?');
  return path === address.split('?')[0];
};

/** Combines consecutive pages of the same tab or flow into one stack. */
const joinOwners = (owners: readonly Route[]): Route[] => {
  const joined: Route[] = [];
  for (const owner of owners) {
    const below = joined.at(-1);
    if (below?.state && owner.state && below.name === owner.name) {
      // Skip the first page of a tab, because the stack already contains it.
      const pages = owner.state.routes.slice(isTab(owner.name) ? 1 : 0);
      joined.pop();
      joined.push({...below, state: {routes: [...below.state.routes, ...pages]}});
    } else {
      joined.push(owner);
    }
  }
  return joined;
};

/**
 * Returns the state that shows the page for a URL, on top of the pages for the URLs in `below`.
 * Skips pages that their URL can't open, such as later steps of the checkout.
 */
export const getStateFromPath = (address: string, below: readonly string[] = []): State => {
  const restorable = [...below, address].filter(canRestore);
  // If no URL can be restored, `readOwner` returns the nearest valid page.
  const addresses = restorable.length > 0 ? restorable : [address];
  const owners = joinOwners(addresses.map(readOwner));
  const covering = owners.filter(({name}) => !isTab(name));
  // There is always a tab below the flows. If no URL names a tab, open the one that belongs to the
  // lowest flow.
  const lowestFlow = covering[0]?.name;
  const defaultTab = isFlow(lowestFlow) ? flows[lowestFlow].tab : 'TabCatalog';
  const tab = owners.findLast(({name}) => isTab(name)) ?? createTabRoute(defaultTab);
  return {routes: [{name: 'Main', state: {routes: [tab]}}, ...covering]};
};
