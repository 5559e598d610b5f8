import type {NavigationState, PartialState} from '@react-navigation/native';
import {flows} from './flows';
import type {FlowName, TabName} from './routes';
import type {AnyGroup} from './screen';
import {tabGroups} from './tabs';

type State = NavigationState | PartialState<NavigationState>;

/**
 * Returns the routes of the current navigator and of all navigators around it. React Navigation can
 * open these directly.
 */
const getReachableNames = (state?: State): readonly string[] => {
  const focused = state?.routes[state.index ?? state.routes.length - 1];
  return state ? [...(state.routeNames ?? []), ...getReachableNames(focused?.state)] : [];
};

const tabNames = Object.keys(tabGroups) as TabName[];
const flowNames = Object.keys(flows) as FlowName[];

export const isTab = (name?: unknown): name is TabName => Object.hasOwn(tabGroups, String(name));
export const isFlow = (name?: string): name is FlowName => Object.hasOwn(flows, name ?? '');

export const getGroups = (owner: TabName | FlowName): readonly AnyGroup[] =>
  isTab(owner) ? tabGroups[owner] : flows[owner].groups;

export const containsScreen = (owner: TabName | FlowName, name: string) =>
  getGroups(owner).some(group => Object.hasOwn(group, name));

export const isFirstOf = (tab: TabName, name: unknown) =>
  Object.keys(tabGroups[tab][0])[0] === name;

/**
 * Returns the tab or flow that contains a route, or 'reachable' if React Navigation can open the
 * route directly from the current page. Returns undefined for unknown routes.
 */
export const getRouteOwner = (
  name: string,
  state?: State,
): TabName | FlowName | 'reachable' | undefined => {
  if (getReachableNames(state).includes(name)) {
    return 'reachable';
  }
  // A flow that is just opening has no state yet, so look up its routes here.
  const currentName = state?.routes[state.index ?? state.routes.length - 1]?.name;
  if (isFlow(currentName) && containsScreen(currentName, name)) {
    return currentName;
  }
  const main = state?.routes.find(route => route.name === 'Main')?.state;
  const currentTab = main?.routes[main.index ?? 0]?.name;
  // Several tabs can contain the same page. Prefer the tab that starts with it, then the current
  // tab.
  return (
    tabNames.find(tab => tab === name) ??
    tabNames.find(tab => isFirstOf(tab, name)) ??
    tabNames.find(tab => tab === currentTab && containsScreen(tab, name)) ??
    tabNames.find(tab => containsScreen(tab, name)) ??
    // Several flows also contain pages of other flows. Most flows have their own pages in the first
    // group, so search these groups first.
    flowNames.find(flow => Object.hasOwn(flows[flow].groups[0], name)) ??
    flowNames.find(flow => containsScreen(flow, name))
  );
};
