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

/**
 * Opens the screen that the server or a handler has requested. Then dispatches the follow-up
 * actions in `callback`.
 */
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

/**
 * Removes the data of a closed screen. Sagas with pending requests check `lastCleared`, so that
 * they don't store the screen's data again.
 */
function* clearScreen(_api: Api, {screenKey}: ReturnType<typeof stuffActions.clearScreen>) {
  MutableConstants.screens.lastCleared = screenKey;
  yield* put(itemStatusActions.clearItemStatusList(screenKey));
  yield* put(catalogActions.clearItemsDelivery(screenKey));
}

/** Runs after the connection has changed. Loads the cart if it is still missing. */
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
