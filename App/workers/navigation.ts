import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {getInstance, type NavigationHandle, type Params} from 'App/navigation/navigationHandle';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {put, select} from 'typed-redux-saga';
import {every, latest} from './bindings';
import {putFollowUps} from './followUps';

const open = (navigation: NavigationHandle, name: string, params?: Params) => {
  if (name === 'OrderInfo') {
    navigation.navigate(name, {screen: name, params: {...params}});
    return;
  }
  const {tabName} = params ?? {};
  if (!tabName) {
    const isSettled = navigation.prevNavigationRef?.name === navigation.getCurrentRoute()?.name;
    if (isSettled) {
      navigation.push(name, {...params, merge: true});
    } else {
      navigation.navigate(name, params);
    }
    return;
  }
  const tab = String(tabName);
  const inTab = {screen: name, params: {...params}};
  if (Constants.mainTabs.includes(tab)) {
    // The tab's own page lies below, for the way back.
    navigation.popTo('Main', {screen: tab, params: {...inTab, initial: false}});
  } else {
    navigation.navigate(tab, inTab);
  }
};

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
    open(navigation, navigateTo, navigateParams);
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
