import {logEvent} from 'App/analytics/logEvent';
import type {ResolvedRoute} from 'App/api/records/app';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {getOrderId} from 'App/helpers/order/orderId';
import {toRecord} from 'App/helpers/server/coerce';
import {openOutside, returnsToApp} from 'App/platform/openOutside';
import type {AppStore} from 'App/store/createStore';
import {locationActions, selectHasCityChanged, selectRequestedCityId} from 'App/store/location';
import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRefWithCurrent,
  type NavigationState,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import {getActionForLink} from './links/getActionForLink';
import {getLinkTarget} from './links/linkTarget';
import {isSamePage} from './links/webAddress';
import type {NavigationHandle, Params} from './navigationHandle';
import {AllScreens} from './registry';
import {containsScreen, getRouteOwner, isFirstOf, isFlow, isTab} from './routeOwner';
import type {TabName} from './routes';
import type {AnyGroup} from './screen';

/**
 * Whether the params lead to the tab's first page. Compares ids, too: a single wish list has the
 * same route as the first page of its tab, which shows all favourites.
 */
const isFirstPage = (tab: TabName, {screen, params}: Params) => {
  const screens: AnyGroup = AllScreens;
  const getId = screens[String(screen)]?.getId;
  return isFirstOf(tab, screen) && getId?.(toRecord(params)) === getId?.({});
};

/**
 * Tells React Navigation how to open a page in a tab. The tab's first page doesn't open a second
 * time: the pages on top of it close, and it keeps its params. Any other page opens on top of the
 * first one, even in a tab that the user hasn't visited yet, so that they can go back.
 */
const toTabParams = (tab: unknown, params?: Params): Params | undefined => {
  if (!isTab(tab) || !params?.screen) {
    return params;
  }
  const isFirst = isFirstPage(tab, params);
  // Always set `params`. Otherwise, the tab would pass the params of the previous page to the new
  // one.
  return {params: undefined, ...params, pop: isFirst, initial: isFirst, merge: isFirst};
};

/**
 * Tells React Navigation how to go back to a route. If `params.screen` names a page in this route,
 * that page opens. It keeps its own params unless `params.params` contains new ones.
 */
const toPopToParams = (name: string, params?: Params): Params | undefined => {
  if (!params?.screen) {
    return params;
  }
  const screenParams = params.params as Params | undefined;
  if (!screenParams) {
    // Merge, so that the page keeps the params that it has.
    return {merge: true, ...params};
  }
  if (name === 'Main') {
    // The screens in `Main` are the tabs. Their params name the page to open in the tab.
    const tabParams = toTabParams(params.screen, screenParams);
    return {merge: false, ...params, initial: false, params: tabParams};
  }
  return {merge: false, ...params};
};

const getCurrentStack = (state?: NavigationState): NavigationState | undefined => {
  const innerState = state?.routes[state.index]?.state as NavigationState | undefined;
  return innerState ? getCurrentStack(innerState) : state;
};

/** Whether the open page with this name shows another order than the requested one. */
const isOfAnotherOrder = (name: string, params?: Params, stack?: NavigationState) => {
  const orderId = getOrderId(params);
  const openPage = orderId && stack?.routes.findLast(route => route.name === name);
  return !!openPage && getOrderId(openPage.params) !== orderId;
};

/**
 * Changes the city once the page has opened. If the user selects another city before that, keeps
 * the user's choice.
 */
const changeCityLater = ({dispatch, getState}: AppStore, cityId: number) => {
  const previousCityId = selectRequestedCityId(getState());
  setTimeout(() => {
    if (!selectHasCityChanged(getState(), previousCityId)) {
      dispatch(locationActions.setCityRequest({city: {id: cityId}, setResponseCity: true}));
    }
  }, TimeDelay.delay1000);
};

type Container = NavigationContainerRefWithCurrent<ParamListBase>;

/** Creates the functions of the handle that open pages by the names of their routes. */
const createMoves = (container: Container) => {
  const dispatchWhenReady = (action: NavigationAction) => {
    if (container.isReady()) {
      container.dispatch(action);
    }
  };

  /**
   * Without `params`, only goes back: the page keeps its own params, including those that it has
   * set for its header.
   */
  const popTo = (name: string, params?: Params) =>
    dispatchWhenReady(StackActions.popTo(name, toPopToParams(name, params), {merge: !params}));

  /**
   * Opens a page in the current stack, or in the flow or tab that contains its route. If the page
   * is already open in the current stack, goes back to it, unless it shows another order.
   */
  const navigate = (name: string, params?: Params) => {
    if (!container.isReady()) {
      return;
    }
    const rootState = container.getRootState();
    const owner = getRouteOwner(name, rootState);
    if (owner === 'reachable' && isOfAnotherOrder(name, params, getCurrentStack(rootState))) {
      container.dispatch(StackActions.push(name, params));
    } else if (owner === 'reachable') {
      container.navigate(name, toTabParams(name, params), {merge: true, pop: true});
    } else if (isFlow(owner)) {
      container.navigate(owner, {screen: name, params});
    } else if (owner) {
      const inTab = name === owner ? params : {screen: name, params};
      popTo('Main', {screen: owner, params: inTab});
    } else if (__DEV__) {
      console.warn(`No tab or flow has a route "${name}"`);
    }
  };

  /**
   * Opens a new page on top of the current one. Tabs, and pages of other tabs and flows, can't open
   * there, so `navigate` opens them.
   */
  const push = (name: string, params?: Params) => {
    const isReachable =
      container.isReady() && getRouteOwner(name, container.getRootState()) === 'reachable';
    if (isReachable && !isTab(name)) {
      dispatchWhenReady(StackActions.push(name, params));
    } else {
      navigate(name, params);
    }
  };

  /** Removes the finished pages from the current stack, and adds the new page on top. */
  const replaceDone = (isDone: (name: string) => boolean, name: string, params?: Params) => {
    const stack = getCurrentStack(container.getRootState());
    const remaining = stack?.routes.filter(route => !isDone(route.name)) ?? [];
    const routes: {name: string; params?: object}[] = [...remaining, {name, params}];
    dispatchWhenReady({
      ...CommonActions.reset({index: remaining.length, routes}),
      target: stack?.key,
    });
  };

  return {dispatchWhenReady, popTo, navigate, push, replaceDone};
};

/**
 * Creates the handle that `getInstance()` returns. If a server names an unknown route, nothing
 * happens.
 */
export const createHandle = (container: Container, store: AppStore): NavigationHandle => {
  const {dispatchWhenReady, popTo, navigate, push, replaceDone} = createMoves(container);

  const getCurrentRoute = () =>
    container.isReady() ? (container.getCurrentRoute() as ActiveRoute | undefined) : undefined;

  /** `prevNavigationRef` is still the previous page until the new one has rendered. */
  const isAnotherPageOpening = () => handle.prevNavigationRef?.name !== getCurrentRoute()?.name;

  /**
   * Opens a page by the route name that a server sends. If the tab or flow `params.tabName`
   * contains the page, it opens there.
   */
  const open = (name: string, params: Params = {}) => {
    const owner = String(params.tabName ?? '');
    if (name === 'OrderInfo') {
      navigate(name, {screen: name, params});
    } else if (name === 'SimilarItemList') {
      // The server still uses this old name in the waiting list.
      open('OtherItemList', {title: 'Аналоги', listType: 'similarWaitingList', ...params});
    } else if (isTab(owner) && containsScreen(owner, name)) {
      popTo('Main', {screen: owner, params: {screen: name, params}});
    } else if (isFlow(owner) && containsScreen(owner, name)) {
      navigate(owner, {screen: name, params});
    } else if (isAnotherPageOpening()) {
      // Don't push: if the other page has the same route, this would open a second one.
      navigate(name, params);
    } else {
      push(name, {...params, merge: true});
    }
  };

  /** Opens the page for a link. `route` is the server's description of this page. */
  const openLink = (link: string, route: ResolvedRoute, extraParams: Params = {}) => {
    if (!container.isReady()) {
      return;
    }
    const target = getLinkTarget(link, route, extraParams, {
      currentScreen: handle.prevNavigationRef?.name,
      focusedRoute: getCurrentRoute()?.name,
      rootRoutes: container.getRootState()?.routeNames ?? [],
      isKnownRoute: name => Object.hasOwn(AllScreens, name),
      offers: store.getState().catalog.offers ?? Constants.array,
      returnsToApp,
    });
    if (target.move === 'open outside') {
      openOutside(target.name);
      return;
    }
    if (target.name === 'Info' || target.name === 'ContentScreens') {
      logEvent('resolver_links', {external: {URL: link}});
    }
    if (getCurrentRoute()?.name === 'OrderDone') {
      // Close the finished checkout. Otherwise, "back" would return to it.
      popTo('Main');
    }
    // A link from outside the app opens a new page even if the same page is already visible.
    const opensNewPage = !!extraParams.isOpenedFromUrl || !isSamePage(target, getCurrentRoute());
    if (target.move === 'navigate') {
      navigate(target.name, target.params);
    } else if (opensNewPage) {
      push(target.name, target.params);
    }
    if (target.settlementId) {
      changeCityLater(store, target.settlementId);
    }
  };

  const handle: NavigationHandle = {
    navigate,
    push,
    // Ignore failures, because the page loads its code again when it opens.
    prepare: name => {
      const screens: AnyGroup = AllScreens;
      screens[name]?.load?.().catch(() => undefined);
    },
    popTo,
    replaceDone,
    open,
    goBack: () => {
      const canGoBack = container.isReady() && container.canGoBack();
      if (canGoBack) {
        container.goBack();
      }
      return canGoBack;
    },
    resetToMain: () => dispatchWhenReady(CommonActions.reset({index: 0, routes: [{name: 'Main'}]})),
    getRootState: () => (container.isReady() ? container.getRootState() : undefined),
    resetRoot: container.resetRoot,
    setParams: params => {
      if (container.isReady()) {
        container.setParams(params);
      }
    },
    getCurrentRoute,
    handleRoutesLoad: openLink,
    handleRoutesError: link => dispatchWhenReady(getActionForLink(link)),
  };
  return handle;
};
