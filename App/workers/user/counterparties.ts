import type {Api} from 'App/api/Api';
import type {Counterparty} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {getFormErrors} from 'App/helpers/server/errors';
import {cookies} from 'App/platform/cookies';
import {cartActions} from 'App/store/cart';
import {getSelectedCityId} from 'App/store/location';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {tellFailure} from 'App/workers/tellFailure';
import {call, put, select} from 'typed-redux-saga';

const {legalEntity: company, privatePerson} = Constants.personTypes;
const COOKIE = 'selectedCounterpartyId';

/** The site goes by the same buyer. */
function* keepForSite(counterparty?: Counterparty) {
  const serverUrl = yield* select(serverUrlSelector);
  const change = counterparty
    ? cookies.set(serverUrl, {name: COOKIE, value: String(counterparty.id)})
    : cookies.remove(serverUrl, COOKIE);
  yield* call(() => change.catch(() => undefined));
}

/** The company as the checkout needs it: with all that the register knows of it. */
function* findCompany(api: Api, {name, description: inn = ''}: Counterparty) {
  const {ok, data} = yield* call(api.getLegalEntities, inn, 'party');
  const found = ok ? data?.items?.[0] : undefined;
  return {
    ...(found ?? {name, inn, isCustomCounterparty: true}),
    settlement_id: yield* select(getSelectedCityId),
    ownership_type_id: 0,
  };
}

/** Learns whom the user buys for. The next order is made out to them, or else to the user. */
export function* getActiveCounterparty(api: Api) {
  const {ok, data} = yield* call(api.getActiveCounterparty);
  if (!ok || !data) {
    return;
  }
  const active = data.items?.find(({isSelected}) => isSelected);
  yield* put(userActions.getActiveCounterpartySuccess(active, data));
  const order =
    active?.type === 'legalEntity'
      ? {legalEntity: yield* findCompany(api, active), person_type: company.id}
      : {legalEntity: null, person_type: privatePerson.id};
  yield* put({type: 'UPDATE_ORDER_DATA', order});
  yield* keepForSite(active);
}

export function* getCounterpartiesList(api: Api) {
  const {ok, data} = yield* call(api.getCounterpartiesList);
  if (ok && data) {
    yield* put(userActions.getCounterpartiesListSuccess(data));
  }
}

/** For the form that orders a reconciliation. */
export function* getCounterParty(api: Api) {
  const {ok, data} = yield* call(api.getCounterparty);
  if (ok && data) {
    yield* put(userActions.getCounterPartySuccess(data.items ?? []));
  }
}

/** Prices depend on the buyer, so the cart is asked for anew. */
export function* setUserActiveCounterparty(
  api: Api,
  {id}: ReturnType<typeof userActions.setUserActiveCounterparty>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.setUserActiveCounterparty, userId, id) : undefined;
  if (!response?.ok) {
    yield* tellFailure(response, 'Не удалось выбрать контрагента. Попробуйте ещё раз');
    return;
  }
  yield* put(userActions.getActiveCounterpartyRequest());
  const {ok, data} = yield* call(api.getCurrentUser);
  if (ok && data) {
    const {isWholesalePricePriority} = data;
    yield* put(userActions.updateUserData({isWholesalePricePriority}));
  }
  yield* put(cartActions.cartRequest({page: 1, shouldEmptyItemList: true}));
}

/** Who is added is whom the user buys for from then on. */
export function* addCounterparty(
  api: Api,
  {inn, name, onSuccess, onFailure}: ReturnType<typeof userActions.addCounterpartyRequest>,
) {
  const response = yield* call(api.addCounterparty, inn, name);
  if (!response.ok) {
    onFailure?.(getFormErrors(response));
    return;
  }
  onSuccess?.();
  yield* put(userActions.getCounterpartiesListRequest());
  if (response.data?.id !== undefined) {
    yield* put(userActions.setUserActiveCounterparty(response.data.id));
  }
}

export function* deleteCounterparty(
  api: Api,
  {id, name}: ReturnType<typeof userActions.deleteCounterpartyRequest>,
) {
  const response = yield* call(api.deleteCounterparty, id);
  if (!response.ok) {
    yield* tellFailure(response, 'Не удалось удалить контрагента. Попробуйте ещё раз');
    return;
  }
  yield* put(userActions.deleteCounterpartySuccess(id));
  yield* put(
    stuffActions.showSnackbar({icon: 'LinkCheck', message: 'Контрагент удалён', subtitle: name}),
  );
  yield* put(userActions.getActiveCounterpartyRequest());
}
