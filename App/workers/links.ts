import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {TimeDelay} from 'App/config/TimeDelay';
import {getInstance} from 'App/navigation/navigationHandle';
import {isConnectedSelector, resolvedLinksSelector, stuffActions} from 'App/store/stuff';
import {call, delay, put, select} from 'typed-redux-saga';

const ATTEMPTS = 3;

/** Asks the server where links lead in the app. A short gap in the network is waited out. */
function* resolveLinks(api: Api, links: string[]) {
  for (let attempt = 1; links.length && attempt <= ATTEMPTS; attempt++) {
    const {ok, data, problem} = yield* call(api.getRouteForLinks, links);
    if (ok && data?.[0]) {
      yield* put(stuffActions.checkAppLinkSuccess(data, links));
      return data;
    }
    if (problem !== 'NETWORK_ERROR') {
      break;
    }
    if (attempt < ATTEMPTS) {
      yield* delay(TimeDelay.delay500);
    }
  }
  yield* put(stuffActions.checkAppLinkFailure());
  return undefined;
}

export function* checkAppLink(
  api: Api,
  {links = [], onSuccess, onFailure}: ReturnType<typeof stuffActions.checkAppLink>,
) {
  const routes = yield* call(resolveLinks, api, links);
  if (routes) {
    onSuccess?.(links, routes);
  } else if (links[0]) {
    onFailure?.(links[0]);
  }
}

/** Opens a link of the site on the screen that shows the same. */
export function* openUrl(api: Api, {link, params}: ReturnType<typeof stuffActions.openUrl>) {
  if (!params?.withoutSetReferer) {
    IvuAnalytics.setReferer(link);
  }
  if (!(yield* select(isConnectedSelector))) {
    yield* put(stuffActions.showSnackbar({message: 'Пропало интернет-соединение'}));
    yield* put(stuffActions.openUrlFailure());
    return;
  }
  const known = yield* select(resolvedLinksSelector);
  const route =
    known && Object.hasOwn(known, link)
      ? known[link]
      : (yield* call(resolveLinks, api, [link]))?.[0];
  yield* put(stuffActions.openUrlSuccess());
  if (route) {
    getInstance()?.handleRoutesLoad(link, route, params);
  } else {
    getInstance()?.handleRoutesError(link);
  }
}
