import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import {logEvent, setUserId, setUserProperty} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {UserRecord} from 'App/api/records/user';
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {developerActions} from 'App/store/developer';
import {
  getSelectedCityId,
  locationActions,
  selectHasCityChanged,
  selectWantedCityId,
} from 'App/store/location';
import {
  draftUpdateActions,
  selectIsGuestOrdering,
  selectIsSessionLost,
} from 'App/store/order/draftUpdate';
import type {RootState} from 'App/store/rootReducer';
import {isSignOut} from 'App/store/signOut';
import {stuffActions} from 'App/store/stuff';
import {
  getCityId,
  getStateUser,
  selectActiveCounterparty,
  selectSberbankAuthorize,
  selectShouldResetOrder,
  selectUserID,
  userActions,
} from 'App/store/user';
import {requestCartHeader} from 'App/workers/cart/cart';
import {getLastOrderPatch} from 'App/workers/order/lastOrder';
import {isReconnectOrReturn, isTransient, retryForever} from 'App/workers/retryWithBackoff';
import {all, call, fork, put, select, take} from 'typed-redux-saga';
import {notifyMindbox} from './session';

type UserRequest = ReturnType<typeof userActions.userRequest>;

const needsCity = ({location}: RootState) => !location.selectedCity.name && !location.fetching;

/** Fills in a new order with the choices from the user's last order. */
function* repeatLastOrder({last_order_data}: UserRecord, isRefresh?: boolean) {
  if (!last_order_data) {
    return;
  }
  // If a change of city is pending, wait for it, because the server may reject the new city.
  let settlementId = yield* select(getSelectedCityId);
  while (!settlementId || settlementId !== (yield* select(selectWantedCityId))) {
    if (isSignOut(yield* take())) {
      return;
    }
    settlementId = yield* select(getSelectedCityId);
  }
  const order = getLastOrderPatch(last_order_data, {
    settlementId,
    // At startup, the user may load before the slice for orders.
    draft: yield* select(({order: checkout}: Partial<RootState>) => checkout?.draft.values),
    isRefresh,
    shouldResetOrder: yield* select(selectShouldResetOrder),
    hasCounterparty: !!(yield* select(selectActiveCounterparty)),
  });
  yield* put(draftUpdateActions.proposeOrderData(order));
}

/** Tells the mailing service about the first launch after an installation or an update. */
function* reportLaunch(api: Api, userId: number) {
  const {isFirstOpen, appIsUpdated} = deviceConfig;
  if (isFirstOpen || appIsUpdated) {
    yield* notifyMindbox(isFirstOpen ? api.mindboxAuth : api.mindboxAppVisit, userId);
    yield* put(userActions.getActiveCounterpartyRequest());
    deviceConfig.isFirstOpen = false;
    deviceConfig.appIsUpdated = false;
  }
}

/**
 * Stores the user that the server has returned, and loads their data. `hasMoved`: the user has
 * selected another city since the request. `isLate`: the app has already continued without the
 * response.
 */
export function* acceptUser(
  api: Api,
  user: UserRecord,
  {
    shouldUpdateCity,
    shouldUpdateAllUserData,
    withoutUpdateOrder,
    hasMoved,
    isLate,
  }: UserRequest & {hasMoved?: boolean; isLate?: boolean},
) {
  const {settlement, last_order_data: _lastOrder, oauth: _oauth, ...record} = user;
  // For a user who was already signed in, the startup requests the bonuses itself.
  const isUnknown = !(yield* select(selectUserID));
  const isOrdering = isUnknown && (yield* select(selectIsGuestOrdering));
  const needsAll = isOrdering || shouldUpdateAllUserData || (isUnknown && isLate);
  const isCityDue = (shouldUpdateCity && !hasMoved) || (yield* select(needsCity));
  // After a late response, a user who was already signed in has continued in their current city.
  const staysInCity = !isUnknown && isLate;
  if (isOrdering || (isCityDue && !staysInCity)) {
    // An order that a guest has started stays in its city, so change the city of the account
    // instead.
    const currentCityId = isOrdering || hasMoved ? yield* select(selectWantedCityId) : undefined;
    yield* put(
      locationActions.setCityRequest({
        city: {id: currentCityId ?? settlement?.id ?? user.settlement_id},
        doNotRefreshUser: !isOrdering,
        setResponseCity: true,
        // After a lost session, the order keeps its delivery, whichever city the app used in the
        // meantime.
        withoutCleanOrder: yield* select(selectIsSessionLost),
      }),
    );
  }
  if (needsAll && isUnknown) {
    yield* put(userActions.guestSignedIn());
  }
  yield* put(userActions.userSuccess(record));
  if (needsAll) {
    yield* put(cartActions.cartRequest({page: 1}));
    yield* call(requestCartHeader);
    yield* put(catalogActions.itemsForEvaluationRequest());
  }
  if (needsAll || isUnknown) {
    yield* put(userActions.getBonusBalanceRequest());
  }
  yield* fork(repeatLastOrder, user, withoutUpdateOrder);

  FirebaseCrashlytics.setUserIdentifier(String(user.id));
  setUserId(user.id, true);
  AppConfig.isDeveloper = !!user.is_mobile_developer;
  setUserProperty('is_developer', String(AppConfig.isDeveloper));
  const bankToken = user.sberbank_auth?.token;
  if (bankToken && (yield* select(selectSberbankAuthorize))) {
    yield* put(userActions.sberCreditLimitRequest(bankToken));
  }
  yield* reportLaunch(api, user.id);
}

function* failToLoadUser() {
  yield* put(userActions.userFailure());
  yield* put(developerActions.setCookie(false, 'is_mature=0'));
  FirebaseCrashlytics.setUserIdentifier('');
  setUserProperty('is_developer', 'false');
}

/** Loads the user who is signed in on the server. */
function* askForUser(api: Api) {
  const {response, current} = yield* all({
    response: call(api.getUser),
    current: call(api.getCurrentUser),
  });
  const {user: currentUser} = yield* select(getStateUser);
  const users = response.ok ? response.data?.items : undefined;
  return {
    ...response,
    users: users?.map(user => {
      // If the price type fails to load, keep the previous one.
      const previous = currentUser?.id === user.id ? currentUser : undefined;
      const {isWholesalePricePriority} = (current.ok ? current.data : previous) ?? {};
      return {...user, isWholesalePricePriority};
    }),
  };
}

type Asked = {
  request: UserRequest;
  /** Id of the signed-in user, and of their city, when the request was sent. */
  knownId?: number;
  cityId?: number;
  /** The app has continued without the response in the meantime. */
  isLate?: boolean;
};

function* acceptAnswer(
  api: Api,
  {status, users}: {status?: number; users?: UserRecord[]},
  {request, knownId, cityId, isLate}: Asked,
) {
  const user = users?.[0];
  if (user) {
    if (knownId && knownId !== user.id) {
      // If the response is late, the previous user may have opened pages, which must close.
      yield* put(userActions.userReplaced(user, request.isStart && !isLate));
    } else {
      const hasCityChanged = yield* select(selectHasCityChanged, cityId);
      yield* acceptUser(api, user, {...request, hasMoved: hasCityChanged, isLate});
    }
    return;
  }

  // Other responses, for example without a list, don't mean that the session has ended.
  const isSignedOut = status === 401 || users?.length === 0;
  if (!knownId) {
    if (request.shouldUpdateAllUserData) {
      // The user has just tried to sign in, so tell them that it has failed.
      yield* put(stuffActions.showSnackbar({message: 'Не удалось авторизоваться.'}));
    }
  } else if (isSignedOut) {
    // If a sign-out is already pending, the user doesn't need a message.
    if (!(yield* select(getStateUser)).fetchingLogout) {
      yield* put(userActions.logout('lost'));
      yield* put(
        stuffActions.showSnackbar({
          message: 'Вы вышли из аккаунта',
          buttonTitle: 'Войти',
          buttonParams: {
            onPress: () => getInstance()?.navigate('SignScreens', {screen: 'Login'}),
          },
        }),
      );
    }
    logEvent('user_force_logout', {external: {user_id: knownId}});
  } else if (yield* select(needsCity)) {
    const id = yield* select(getCityId);
    yield* put(
      id
        ? locationActions.setCityRequest({
            city: {id},
            doNotRefreshUser: true,
            setResponseCity: true,
          })
        : locationActions.cityRequest(),
    );
  }
  yield* failToLoadUser();
}

/** Asks the server who is signed in. */
export function* getUser(api: Api, request: UserRequest) {
  const knownId = yield* select(selectUserID);
  if (!knownId && !request.forceUpdate) {
    yield* put(userActions.userFailure());
    FirebaseCrashlytics.setUserIdentifier('');
    return;
  }
  const cityId = yield* select(selectWantedCityId);
  let isLate = false;
  // Nothing tells him that he wasn't recognised: half of the app would only be missing.
  yield* retryForever(function* () {
    const answer = yield* askForUser(api);
    if (!isLate || !isTransient(answer)) {
      yield* acceptAnswer(api, answer, {request, knownId, cityId, isLate});
    }
    isLate = true;
    // Whoever has just signed in is told, and tries again himself.
    return request.shouldUpdateAllUserData ? undefined : answer;
  }, isReconnectOrReturn);
}
