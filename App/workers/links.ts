import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {getInstance, type Params} from 'App/navigation/navigationHandle';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {isConnectedSelector, resolvedLinksSelector, stuffActions} from 'App/store/stuff';
import {call, delay, put, select} from 'typed-redux-saga';
import {followUp} from './customRequests';

type Stuff = typeof stuffActions;

const RETRIES = 2;

/** Learns where links lead in the app. A lost connection is tried again, but not for ever. */
export function* checkAppLink(
  api: Api,
  {links, onSuccess, onFailure}: ReturnType<Stuff['checkAppLink']>,
) {
  const [first] = links ?? [];
  if (!first) {
    yield* put(stuffActions.checkAppLinkFailure());
    return;
  }
  let response = yield* call(api.getRouteForLinks, links);
  for (let retry = 0; retry < RETRIES && response.problem === 'NETWORK_ERROR'; retry += 1) {
    yield* delay(TimeDelay.delay1000);
    response = yield* call(api.getRouteForLinks, links);
  }
  if (response.ok && response.data?.length) {
    yield* put(stuffActions.checkAppLinkSuccess(response.data, links));
    onSuccess?.(links, response.data);
  } else {
    yield* put(stuffActions.checkAppLinkFailure());
    onFailure?.(first);
  }
}

/** Opens a link of the marketplace on the screen that it belongs to. */
export function* openUrl(api: Api, {link, params}: ReturnType<Stuff['openUrl']>) {
  if (!params?.withoutSetReferer) {
    IvuAnalytics.setHeadersSentWithClosestEvent({Referer: link});
  }
  if (!(yield* select(isConnectedSelector))) {
    yield* put(stuffActions.showSnackbar({message: 'Пропало интернет-соединение'}));
    yield* put(stuffActions.openUrlFailure());
    return;
  }
  try {
    const known = (yield* select(resolvedLinksSelector))?.[link];
    if (known) {
      getInstance()?.handleRoutesLoad(link, known, params);
    } else {
      yield* call(
        checkAppLink,
        api,
        stuffActions.checkAppLink(
          [link],
          (_links, [route]) => route && getInstance()?.handleRoutesLoad(link, route, params),
          failed => getInstance()?.handleRoutesError(failed),
        ),
      );
    }
  } finally {
    yield* put(stuffActions.openUrlSuccess());
  }
}

const navigate = (name: string, params: Params = {}) => {
  const container = getInstance();
  const {tabName} = params;
  if (name === 'OrderInfo') {
    container?.navigate(name, {screen: name, params: {...params}});
  } else if (!tabName) {
    // The same screen again is another one of its kind.
    const isSame = container?.prevNavigationRef?.name === container?.getCurrentRoute()?.name;
    const isShown = container?.getCurrentRoute()?.name === name;
    if (isSame && isShown) {
      container?.push(name, params);
    } else {
      container?.navigate(name, params);
    }
  } else if (Constants.mainTabs.some(tab => tab === tabName)) {
    container?.popTo('Main', {
      screen: tabName,
      params: {screen: name, params: {...params}, initial: false},
    });
  } else {
    container?.navigate(String(tabName), {screen: name, params: {...params}});
  }
};

export function* navigateAction(
  _api: Api,
  {navigateTo, navigateParams, callback, navigateToBackScreen}: ReturnType<Stuff['navigateAction']>,
) {
  if (navigateToBackScreen) {
    getInstance()?.goBack();
  } else if (navigateTo) {
    navigate(navigateTo, navigateParams);
  }
  yield* call(followUp, callback?.successActions, callback?.successAction, callback?.successParams);
}

export function* setNavigateParams(_api: Api, {params}: ReturnType<Stuff['setNavigateParams']>) {
  yield* call(() => getInstance()?.setParams(params));
}

/** Forgets what was loaded for a list's screen when it closes. */
export function* clearScreen(_api: Api, {screenKey}: ReturnType<Stuff['clearScreen']>) {
  MutableConstants.screens.lastCleared = screenKey;
  yield* put(itemStatusActions.clearItemStatusList(screenKey));
  yield* put(catalogActions.clearItemsDelivery(screenKey));
}

/** The cart may have missed its first answer while there was no connection. */
export function* checkState() {
  if (Object.keys(yield* select(cartInfoSelector)).length === 0) {
    yield* put(cartActions.cartRequest());
  }
}
