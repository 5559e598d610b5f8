import type {NavigationState, PartialState} from '@react-navigation/native';
import {flows} from './flows';
import type {FlowName, TabName} from './routes';
import type {AnyGroup} from './screen';
import {tabGroups} from './tabs';

type State = NavigationState | PartialState<NavigationState>;

/** Names that the navigators from the screen shown outwards hold: these a plain navigation finds. */
const getReachableNames = (state?: State): readonly string[] => {
  const focused = state?.routes[state.index ?? state.routes.length - 1];
  return state ? [...(state.routeNames ?? []), ...getReachableNames(focused?.state)] : [];
};

const tabNames = Object.keys(tabGroups) as TabName[];
const flowNames = Object.keys(flows) as FlowName[];

export const isTab = (name?: unknown): name is TabName => Object.hasOwn(tabGroups, String(name));
export const isFlow = (name?: string): name is FlowName => Object.hasOwn(flows, name ?? '');

export const getGroups = (home: TabName | FlowName): readonly AnyGroup[] =>
  isTab(home) ? tabGroups[home] : flows[home].groups;

/** Whether a tab or a flow has a screen. */
export const holds = (home: TabName | FlowName, name: string) =>
  getGroups(home).some(group => Object.hasOwn(group, name));

/** The tab's own page. */
export const isFirstOf = (tab: TabName, name: unknown) =>
  Object.keys(tabGroups[tab][0])[0] === name;

/** The tab or the flow that has a route which can't be reached from the screen shown, if any has. */
export const getRouteOwner = (
  name: string,
  state?: State,
): TabName | FlowName | 'on the way' | undefined => {
  if (getReachableNames(state).includes(name)) {
    return 'on the way';
  }
  // One that is just opening doesn't say yet what it holds.
  const shown = state?.routes[state.index ?? state.routes.length - 1]?.name;
  if (isFlow(shown) && holds(shown, name)) {
    return shown;
  }
  const main = state?.routes.find(route => route.name === 'Main')?.state;
  const shownTab = main?.routes[main.index ?? 0]?.name;
  return (
    tabNames.find(tab => tab === name) ??
    tabNames.find(tab => isFirstOf(tab, name)) ??
    tabNames.find(tab => tab === shownTab && holds(tab, name)) ??
    tabNames.find(tab => holds(tab, name)) ??
    // Several flows lead to the pages of others, which those begin with.
    flowNames.find(flow => Object.hasOwn(flows[flow].groups[0], name)) ??
    flowNames.find(flow => holds(flow, name))
  );
};
