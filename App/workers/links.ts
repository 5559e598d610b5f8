import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ResolvedRoute} from 'App/api/records/app';
import {Constants} from 'App/config/Constants';
import {isForOtherApp, processLink} from 'App/helpers/navigation/links';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import type {IsHere} from 'App/navigation/rememberPage';
import {closeModals} from 'App/platform/closeModals';
import {openOutside} from 'App/platform/openOutside';
import {resolvedLinksSelector, selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {Platform} from 'react-native';
import {call, put, select} from 'typed-redux-saga';
import {latest, latestPer} from './bindings';
import {retryInBackground} from './retryInBackground';
import type {ReadOnlyApi} from './withRetries';

/**
 * Asks the server which screens of the app these links open. Returns undefined if the request fails
 * or finds no screen.
 */
function* resolveLinks(api: ReadOnlyApi, links: string[]) {
  const response = links.length ? yield* call(api.getRouteForLinks, links) : undefined;
  const routes = toList(response?.ok ? response.data : null).map(route => withoutNulls(route));
  if (routes[0]) {
    yield* put(stuffActions.checkAppLinkSuccess(routes, links));
    return routes;
  }
  yield* put(stuffActions.checkAppLinkFailure());
  return undefined;
}

function* checkAppLink(
  api: ReadOnlyApi,
  {links = [], onSuccess, onFailure}: ReturnType<typeof stuffActions.checkAppLink>,
) {
  const routes = yield* call(resolveLinks, api, links);
  if (routes) {
    onSuccess?.(links, routes);
  } else if (links[0]) {
    onFailure?.(links[0]);
  }
}

/** The website's front page corresponds to the app's home page. */
const HOME_PAGE: ResolvedRoute = {routeName: 'Catalog'};

const isFrontPage = (link: string) => {
  const {domainName, domainNameMobile, baseName} = Constants;
  const [, site = ''] = /^([^/]+\/\/[^/?#]+)\/?([?#].*)?$/.exec(processLink(link)) ?? [];
  return [domainName, domainNameMobile, `https://${baseName}`].includes(site);
};

/** Finds the screen for a link. Returns undefined if there is none, or if the request fails. */
function* findRoute(api: Api, link: string, {isFromOutside}: {isFromOutside: boolean}) {
  if (isFrontPage(link)) {
    return HOME_PAGE;
  }
  const resolved = yield* select(resolvedLinksSelector);
  const cachedRoute = resolved && Object.hasOwn(resolved, link) ? resolved[link] : undefined;
  if (cachedRoute) {
    return cachedRoute;
  }
  // Load a link from outside the app even if the app seems to be offline, because a phone that has
  // just woken up detects its connection late.
  if (!isFromOutside && (yield* select(selectIsOffline))) {
    return undefined;
  }
  return (yield* call(resolveLinks, api, [link]))?.[0];
}

const PDF_FILE = /^[^?#]+\.pdf(?=$|[?#])/i;

/**
 * Opens a phone number or a chat in its own app, and downloads a PDF file on Android. Returns false
 * for all other links, which need a screen of this app.
 */
function* openWithoutScreen(link: string) {
  if (isForOtherApp(link)) {
    openOutside(link);
    return true;
  }
  if (Platform.OS === 'android' && PDF_FILE.test(link)) {
    // Web views on Android can't show PDF files.
    yield* put(stuffActions.handlerAction('download', {value: link, withToast: true}));
    return true;
  }
  return false;
}

/**
 * Opens a link of the website on the matching screen, unless the user has left the page in the
 * meantime. Phone numbers and chats open in their own apps.
 */
function* openUrl(
  api: Api,
  {link, params}: ReturnType<typeof stuffActions.openUrl>,
  isHere: IsHere,
) {
  if (yield* openWithoutScreen(link)) {
    yield* put(stuffActions.openUrlSuccess());
    return;
  }
  if (!params?.withoutSetReferer) {
    IvuAnalytics.setReferer(link);
  }
  // Open a link from outside the app even if the visible page has changed in the meantime: this may
  // only mean that the app was starting.
  const isFromOutside = !!params?.isOpenedFromUrl;
  const route = yield* findRoute(api, link, {isFromOutside});
  if (!isFromOutside && !isHere()) {
    yield* put(stuffActions.openUrlSuccess());
    return;
  }
  if (!route && (yield* select(selectIsOffline))) {
    yield* put(showOffline());
    yield* put(stuffActions.openUrlFailure());
    return;
  }
  yield* put(stuffActions.openUrlSuccess());
  if (isFromOutside) {
    yield* call(closeModals);
  }
  if (route) {
    getInstance()?.handleRoutesLoad(link, route, params);
  } else {
    getInstance()?.handleRoutesError(link);
  }
}

export const linkBindings = [
  // Lists with different links don't cancel each other's requests.
  latestPer(stuffActions.checkAppLink, ({links}) => String(links), retryInBackground(checkAppLink)),
  latest(stuffActions.openUrl, openUrl),
];
