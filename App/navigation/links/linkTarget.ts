import type {ResolvedRoute} from 'App/api/records/app';
import {Constants} from 'App/config/Constants';
import {
  getDecodedLinkParams,
  getRouteNameFromUrl,
  getSortAndFilters,
} from 'App/helpers/catalog/listLinks';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import type {Params} from 'App/navigation/navigationHandle';
import {containsScreen, isTab} from 'App/navigation/routeOwner';
import type {RouteName} from 'App/navigation/routes';

/** State of the app when a link is opened. */
export type LinkContext = {
  /** Current page, or the previous one until the current page has rendered. */
  currentScreen?: RouteName;
  /** Current page, even if it hasn't rendered yet. */
  focusedRoute?: RouteName;
  rootRoutes: readonly string[];
  isKnownRoute: (name: string) => boolean;
  offers: readonly {type?: string}[];
  /** Whether the OS would open this URL in the app again, instead of in a browser. */
  returnsToApp: (address: string) => boolean;
};

type LinkTarget = {
  move: 'push' | 'navigate' | 'open outside';
  name: string;
  params?: Params;
  /** City to switch to, if the link names one. */
  settlementId?: number;
};

/** Screens that a link opens on top of the current page, even if the same screen is open. */
const repeatableScreens = Constants.notUniqueScreen;

/** Returns the target that opens a link in the web view. */
const getWebPage = (
  link: string,
  {params, fullSlug}: ResolvedRoute,
  extraParams: Params,
  {currentScreen}: LinkContext,
): LinkTarget => {
  const page = {
    pageType: 'web_view',
    ...params,
    ...extraParams,
    // Set these params last, so that those of a link can't open another page or run a script in
    // this one.
    method: params?.method ?? 'GET',
    url: link,
    html: undefined,
    injectScript: undefined,
    interceptAllUrl: true,
    isOpenedFromLink: true,
    referer: params?.fullSlug ?? fullSlug,
  };
  // The stacks of these two screens contain the web view (`Info`), so open it there. From other
  // screens, open the web view's own flow.
  return currentScreen === 'Info' || currentScreen === 'Story'
    ? {move: 'push', name: 'Info', params: page}
    : {move: 'push', name: 'ContentScreens', params: {screen: 'Info', params: page}};
};

type Opening = {target: string; params: Params; route: ResolvedRoute; extraParams: Params};

/**
 * Returns the params of the promotions page. The page has a tab for each offer. Selects the tab
 * that the link names as `screen`, or otherwise the first.
 */
const getPromotionsParams = (params: Params, {offers}: LinkContext): Params => {
  const {screen} = params;
  const index = offers.findIndex(({type}) => type === screen);
  const pageParams = screen ? (params.params as Params) : params;
  return {...pageParams, routeIndex: Math.max(index, 0), tabName: screen};
};

/** Whether a link opens a new page on top of the current one, so that "back" returns to it. */
const opensOnTop = (
  {target, route, extraParams}: Opening,
  {currentScreen, focusedRoute}: LinkContext,
) => {
  if (route.routeName === 'Promotions') {
    return false;
  }
  const isSameScreen = route.routeName === currentScreen || target === currentScreen;
  const isFromSearch = focusedRoute === 'SearchContent';
  const isFromItem = extraParams.routeBack === 'ItemView';
  return isSameScreen || isFromSearch || isFromItem || repeatableScreens.includes(target);
};

/** Chooses how to open the screen `target`: on top of the current page, or in its tab or flow. */
const getMove = (opening: Opening, context: LinkContext): LinkTarget => {
  const {target, params, route} = opening;
  if (opensOnTop(opening, context)) {
    return {move: 'push', name: target, params};
  }

  const inTab = (tab: string): LinkTarget => ({
    move: 'navigate',
    name: tab,
    params: {screen: target, params},
  });
  const tab = String(route.params?.tabName);
  // Switching to a tab closes an open order. So from its page, open the screen in the order's own
  // stack if possible.
  if (isTab(tab) && containsScreen(tab, target) && context.currentScreen !== 'OrderInfo') {
    return inTab(tab);
  }
  if (target === 'GoodsOrderHistory' || target === 'OrderHistory') {
    return inTab('TabProfile');
  }
  if (target === 'SearchItemList') {
    return inTab('TabSearch');
  }
  if (target === 'Promotions') {
    return {move: 'navigate', name: target, params: getPromotionsParams(params, context)};
  }
  return {move: 'navigate', name: target, params};
};

/**
 * Returns the `referer` param of a page. Item lists get their path, which is used to share them.
 * Other pages get the whole link, because some read a value from it, such as the secret for a
 * payment. A `path` from the server takes precedence.
 */
const getReferer = (link: string, {path, fullSlug, params}: ResolvedRoute, target: string) => {
  const listPath = repeatableScreens.includes(target) && (params?.fullSlug ?? fullSlug);
  return path || listPath || link;
};

export const getLinkTarget = (
  link: string,
  route: ResolvedRoute,
  extraParams: Params,
  context: LinkContext,
): LinkTarget => {
  const {routeName = 'WebView', external, path = '', params: routeParams = {}} = route;
  if (external) {
    const address = toAbsoluteLink(path);
    // Use the web view if the OS would open the address in this app again.
    return context.returnsToApp(address)
      ? getWebPage(address, route, extraParams, context)
      : {move: 'open outside', name: address};
  }
  // Use the web view if the app has no screen for the page.
  if (routeName === 'WebView' || !context.isKnownRoute(routeName)) {
    return getWebPage(link, route, extraParams, context);
  }

  const query = getDecodedLinkParams(link);
  const sortAndFilters = {
    ...getSortAndFilters(query),
    ...(query.q && {q: query.q}),
    ...(query.priority_sids && {prioritySids: query.priority_sids}),
  };
  const isCatalogLink = Number(query.is_catalog) === 1;
  const target = getRouteNameFromUrl(routeName, routeParams, sortAndFilters, isCatalogLink);
  const settlementId = Number(routeParams.settlementId ?? query.settlement_id) || undefined;
  if (target === 'Catalog') {
    // Go back to the home page, which is below all other pages, and keep its params.
    return {move: 'navigate', name: 'TabCatalog', params: {screen: target}, settlementId};
  }

  const screenParams = {
    ...routeParams,
    ...sortAndFilters,
    // Clear the old path, which may also be in nested `params`: if the page is already open, React
    // Navigation merges these params into the page's current ones.
    fullSlug: undefined,
    params: {fullSlug: undefined},
    isOpenedFromLink: true,
    ...extraParams,
    referer: getReferer(link, route, target),
    isItemList: target === 'ItemList',
    settlementId,
  };
  // A flow such as `OrderInfo` starts with a screen of the same name, which gets the params. For
  // other routes, the server may name a nested screen.
  const nestedScreen = context.rootRoutes.includes(target) ? target : routeParams.routeName;
  const params = nestedScreen ? {screen: nestedScreen, params: screenParams} : screenParams;
  return {...getMove({target, params, route, extraParams}, context), settlementId};
};
