export type ActiveRoute = {name?: string; key?: string; params?: object};

/** The part of the navigation library's state that is read here. */
export type NavigationState = {
  key?: string;
  type?: string;
  index?: number;
  routes?: readonly (ActiveRoute & {state?: NavigationState})[];
};

type Navigation = {
  getParent?: () => {getState?: () => NavigationState | undefined} | undefined;
};

const getParentState = (navigation?: Navigation | null) => navigation?.getParent?.()?.getState?.();

/** The route on screen: the deepest focused one. A state without a focused route is returned itself. */
export const getActiveRouteState = (state?: NavigationState | null): ActiveRoute | undefined => {
  let active: ActiveRoute | undefined = state ?? undefined;
  let navigator = state;
  while (navigator) {
    const focused: NonNullable<NavigationState['routes']>[number] | undefined =
      navigator.routes?.[navigator.index ?? -1];
    active = focused ?? active;
    navigator = focused?.state;
  }
  return active;
};

/** Whether a screen stands outside the tabs, with no tab bar below it. */
export const isTabsHiden = (navigation?: Navigation | null): boolean =>
  Boolean(navigation?.getParent) && getParentState(navigation)?.type !== 'tab';
