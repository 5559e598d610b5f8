import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {put, select} from 'typed-redux-saga';
import {every, latest} from './bindings';
import {putFollowUps} from './followUps';

/** Goes where a block or a worker wants to go, and dispatches what is to follow. */
function* navigateAction(
  _api: Api,
  {
    navigateTo,
    navigateParams,
    callback,
    navigateToBackScreen,
  }: ReturnType<typeof stuffActions.navigateAction>,
) {
  const navigation = getInstance();
  if (navigateToBackScreen) {
    navigation?.goBack();
  } else if (navigation && navigateTo) {
    navigation.open(navigateTo, navigateParams);
  }
  yield* putFollowUps(callback?.successActions, callback?.successAction, callback?.successParams);
}

function setNavigateParams(_api: Api, {params}: ReturnType<typeof stuffActions.setNavigateParams>) {
  getInstance()?.setParams(params);
}

/** Forgets what was loaded for a screen that has closed; answers that are still under way see the mark. */
function* clearScreen(_api: Api, {screenKey}: ReturnType<typeof stuffActions.clearScreen>) {
  MutableConstants.screens.lastCleared = screenKey;
  yield* put(itemStatusActions.clearItemStatusList(screenKey));
  yield* put(catalogActions.clearItemsDelivery(screenKey));
}

/** The connection has changed: a cart that never arrived is asked for again. */
function* checkState() {
  if (isEmptyObject(yield* select(cartInfoSelector))) {
    yield* put(cartActions.cartRequest());
  }
}

export const navigationBindings = [
  latest(stuffActions.navigateAction, navigateAction),
  latest(stuffActions.setNavigateParams, setNavigateParams),
  every(stuffActions.clearScreen, clearScreen),
  latest(stuffActions.checkState, checkState),
];
