import type {NavigationState, PartialState} from '@react-navigation/native';
import {AuthScreens, JPOrganizersScreens, OrderInfoScreens} from './registry';
import {type TabName, tabGroups} from './tabs';

type State = NavigationState | PartialState<NavigationState>;

/** Names that the navigators from the screen shown outwards hold: these a plain navigation finds. */
const getReachableNames = (state?: State): readonly string[] => {
  const focused = state?.routes[state.index ?? state.routes.length - 1];
  return state ? [...(state.routeNames ?? []), ...getReachableNames(focused?.state)] : [];
};

const tabNames = Object.keys(tabGroups) as TabName[];

/** Flows over the tabs, with the routes that only they have. */
const flowGroups = {
  SignScreens: AuthScreens,
  OrderInfo: OrderInfoScreens,
  StepsOrder: JPOrganizersScreens,
};
type FlowName = keyof typeof flowGroups;
const flowNames = Object.keys(flowGroups) as FlowName[];

export const isFlow = (name?: string): name is FlowName => Object.hasOwn(flowGroups, name ?? '');

const holds = (tab: TabName, name: string) =>
  tabGroups[tab].some(group => Object.hasOwn(group, name));
const isFirstOf = (tab: TabName, name: string) => Object.keys(tabGroups[tab][0] ?? {})[0] === name;

/** The tab or the flow that has a route which can't be reached from the screen shown, if any has. */
export const getRouteHome = (
  name: string,
  state?: State,
): TabName | FlowName | 'on the way' | undefined => {
  if (getReachableNames(state).includes(name)) {
    return 'on the way';
  }
  const main = state?.routes.find(route => route.name === 'Main')?.state;
  const shownTab = main?.routes[main.index ?? 0]?.name;
  return (
    tabNames.find(tab => tab === name) ??
    tabNames.find(tab => isFirstOf(tab, name)) ??
    tabNames.find(tab => tab === shownTab && holds(tab, name)) ??
    tabNames.find(tab => holds(tab, name)) ??
    flowNames.find(flow => Object.hasOwn(flowGroups[flow], name))
  );
};
