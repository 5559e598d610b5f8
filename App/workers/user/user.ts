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
  selectRequestedCityId,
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

/**
 * Returns the id of the selected city, once no change of the city is pending. Returns undefined if
 * the user signs out before that.
 */
function* waitForCity() {
  while (true) {
    const selectedId = yield* select(getSelectedCityId);
    if (selectedId && selectedId === (yield* select(selectRequestedCityId))) {
      return selectedId;
    }
    const action = yield* take();
    if (isSignOut(action)) {
      return undefined;
    }
  }
}

/** Copies the choices of the user's last order into the checkout. */
function* repeatLastOrder({last_order_data}: UserRecord, isRefresh?: boolean) {
  if (!last_order_data) {
    return;
  }
  // The delivery is copied only if the last order was for the same city. The server may still
  // reject a new city, so wait for its response.
  const settlementId = yield* waitForCity();
  if (!settlementId) {
    return;
  }
  const order = getLastOrderPatch(last_order_data, {
    settlementId,
    // At startup the user may be loaded before the order slice.
    draft: yield* select(({order: checkout}: Partial<RootState>) => checkout?.draft.values),
    isRefresh,
    shouldResetOrder: yield* select(selectShouldResetOrder),
    hasCounterparty: !!(yield* select(selectActiveCounterparty)),
  });
  yield* put(draftUpdateActions.proposeOrderData(order));
}

function* handleFirstLaunch(api: Api, userId: number) {
  const {isFirstOpen, appIsUpdated} = deviceConfig;
  if (isFirstOpen || appIsUpdated) {
    yield* notifyMindbox(isFirstOpen ? api.mindboxAuth : api.mindboxAppVisit, userId);
    // The startup requests the counterparty only for a stored user. After a reinstallation, no user
    // is stored, although they may still be signed in.
    yield* put(userActions.getActiveCounterpartyRequest());
    deviceConfig.isFirstOpen = false;
    deviceConfig.appIsUpdated = false;
  }
}

/** Selects the city of the user's account, or stores the current city in the account. */
function* setUserCity(
  {settlement, settlement_id}: UserRecord,
  {isOrdering, hasCityChanged}: {isOrdering: boolean; hasCityChanged?: boolean},
) {
  // Keep the current city if the user has selected it in the meantime, or if they began an order
  // there as a guest. `setCityRequest` then stores it in their account.
  const keepsCity = isOrdering || hasCityChanged;
  const currentCityId = keepsCity ? yield* select(selectRequestedCityId) : undefined;
  const accountCityId = settlement?.id ?? settlement_id;
  yield* put(
    locationActions.setCityRequest({
      city: {id: currentCityId ?? accountCityId},
      doNotRefreshUser: !isOrdering,
      setResponseCity: true,
      // After a lost session, keep the unfinished order, because the user hasn't changed its city.
      // The server may only have detected another city while nobody was signed in.
      withoutCleanOrder: yield* select(selectIsSessionLost),
    }),
  );
}

const identifyUser = ({id, is_mobile_developer}: UserRecord) => {
  FirebaseCrashlytics.setUserIdentifier(String(id));
  setUserId(id, true);
  AppConfig.isDeveloper = !!is_mobile_developer;
  setUserProperty('is_developer', String(AppConfig.isDeveloper));
};

type UserContext = UserRequest & {
  /** Whether another city was selected after the request was sent. */
  hasCityChanged?: boolean;
  /** Whether an earlier attempt has failed. The app has then continued without the user's data. */
  isLate?: boolean;
};

/**
 * Whether to switch to the city of the user's account: if the request says so, or if the app has no
 * city yet.
 */
const selectIsCityDue = (
  state: RootState,
  {shouldUpdateCity, hasCityChanged, isLate}: UserContext,
) => {
  if (isLate && selectUserID(state)) {
    // Keep the current city: the user was already known, and has continued there without waiting.
    return false;
  }
  return (shouldUpdateCity && !hasCityChanged) || needsCity(state);
};

function* loadCreditLimit({sberbank_auth}: UserRecord) {
  if (sberbank_auth?.token && (yield* select(selectSberbankAuthorize))) {
    yield* put(userActions.sberCreditLimitRequest(sberbank_auth.token));
  }
}

/** Stores a loaded user and updates their city, cart, bonuses and checkout. */
export function* acceptUser(api: Api, user: UserRecord, context: UserContext) {
  const {settlement: _city, last_order_data: _lastOrder, oauth: _oauth, ...record} = user;
  const wasGuest = !(yield* select(selectUserID));
  /** Whether the user signs in while they have the checkout open as a guest. */
  const isOrdering = wasGuest && (yield* select(selectIsGuestOrdering));
  if (isOrdering || (yield* select(selectIsCityDue, context))) {
    yield* setUserCity(user, {isOrdering, hasCityChanged: context.hasCityChanged});
  }
  // Guests get no gifts and may have other prices, so reload the cart after a sign-in. Also reload
  // it if the app took a signed-in user for a guest until their data arrived late.
  const reloadsAll = isOrdering || context.shouldUpdateAllUserData || (wasGuest && context.isLate);
  if (reloadsAll && wasGuest) {
    // Clears the guest's cart rows and gifts. They reload below.
    yield* put(userActions.guestSignedIn());
  }
  yield* put(userActions.userSuccess(record));
  if (reloadsAll) {
    yield* put(cartActions.cartRequest({page: 1}));
    yield* call(requestCartHeader);
    yield* put(catalogActions.itemsForEvaluationRequest());
  }
  // Request the bonuses, unless the startup has already done so for a persisted user.
  if (reloadsAll || wasGuest) {
    yield* put(userActions.getBonusBalanceRequest());
  }
  yield* fork(repeatLastOrder, user, context.withoutUpdateOrder);

  identifyUser(user);
  yield* loadCreditLimit(user);
  yield* handleFirstLaunch(api, user.id);
}

function* failToLoadUser() {
  yield* put(userActions.userFailure());
  yield* put(developerActions.setCookie(false, 'is_mature=0'));
  FirebaseCrashlytics.setUserIdentifier('');
  setUserProperty('is_developer', 'false');
}

/**
 * Fetches the signed-in user as a list, which is empty for a guest. `isWholesalePricePriority`
 * comes from a second request.
 */
function* fetchUsers(api: Api) {
  const {response, current} = yield* all({
    response: call(api.getUser),
    current: call(api.getCurrentUser),
  });
  const {user: storedUser} = yield* select(getStateUser);
  const users = response.ok ? response.data?.items : undefined;
  return {
    ...response,
    users: users?.map(user => {
      // If the second request has failed, keep the stored value.
      const sameUser = storedUser?.id === user.id ? storedUser : undefined;
      const {isWholesalePricePriority} = (current.ok ? current.data : sameUser) ?? {};
      return {...user, isWholesalePricePriority};
    }),
  };
}

type RequestContext = {
  request: UserRequest;
  /** Id of the user who was signed in when the request was sent. */
  knownId?: number;
  /** City that was selected, or about to be, when the request was sent. */
  cityId?: number;
  /** Whether an earlier attempt has failed. The app has then continued without the user's data. */
  isLate?: boolean;
};

/** Signs the user out after the server has ended their session. */
function* endLostSession(userId: number) {
  // If the user is already signing out, they need no message.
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
  logEvent('user_force_logout', {external: {user_id: userId}});
}

function* restoreCity() {
  const id = yield* select(getCityId);
  if (!id) {
    yield* put(locationActions.cityRequest());
    return;
  }
  yield* put(
    locationActions.setCityRequest({city: {id}, doNotRefreshUser: true, setResponseCity: true}),
  );
}

/**
 * Handles a response without a user: their session has ended, nobody was signed in, or the request
 * has failed.
 */
function* handleMissingUser(
  {status, users}: {status?: number; users?: UserRecord[]},
  {request, knownId}: RequestContext,
) {
  // The session has ended only if the status is 401 or the list of users is empty. A response
  // without a list is a failure.
  const isSignedOut = status === 401 || users?.length === 0;
  if (!knownId) {
    if (request.shouldUpdateAllUserData) {
      // The user has just signed in and waits for the result.
      yield* put(stuffActions.showSnackbar({message: 'Не удалось авторизоваться.'}));
    }
  } else if (isSignedOut) {
    yield* endLostSession(knownId);
  } else if (yield* select(needsCity)) {
    // The city comes from the user's account, which hasn't loaded. Use the last known city instead.
    yield* restoreCity();
  }
  yield* failToLoadUser();
}

function* handleUsers(
  api: Api,
  response: {status?: number; users?: UserRecord[]},
  context: RequestContext,
) {
  const {request, knownId, cityId, isLate} = context;
  const user = response.users?.[0];
  if (!user) {
    yield* handleMissingUser(response, context);
  } else if (knownId && knownId !== user.id) {
    // Another user is signed in now. Close the pages of the previous one, except at startup, when
    // no pages are open yet. After a late response, there may already be some.
    const hasNoPages = request.isStart && !isLate;
    yield* put(userActions.userReplaced(user, hasNoPages));
  } else {
    const hasCityChanged = yield* select(selectHasCityChanged, cityId);
    yield* acceptUser(api, user, {...request, hasCityChanged, isLate});
  }
}

/**
 * Requests the user until the server responds. Handles the first failure immediately, so that the
 * app can continue, and ignores further temporary failures.
 */
function* retryUser(api: Api, context: RequestContext) {
  let hasFailed = false;
  yield* retryForever(function* () {
    const response = yield* fetchUsers(api);
    const isRepeatedFailure = hasFailed && isTransient(response);
    if (!isRepeatedFailure) {
      yield* handleUsers(api, response, {...context, isLate: hasFailed});
    }
    hasFailed = true;
    return response;
  }, isReconnectOrReturn);
}

/** Loads the signed-in user. If the app knows no user, asks the server only with `forceUpdate`. */
export function* getUser(api: Api, request: UserRequest) {
  const knownId = yield* select(selectUserID);
  if (!knownId && !request.forceUpdate) {
    yield* put(userActions.userFailure());
    FirebaseCrashlytics.setUserIdentifier('');
    return;
  }
  const cityId = yield* select(selectRequestedCityId);
  const context = {request, knownId, cityId};
  if (request.shouldUpdateAllUserData) {
    // After a sign-in, don't retry: the user sees the failure and can sign in again.
    yield* handleUsers(api, yield* fetchUsers(api), context);
  } else {
    // Retry until the server responds, because nothing on screen would explain why the user's data
    // is missing.
    yield* retryUser(api, context);
  }
}
