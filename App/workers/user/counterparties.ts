import type {Api} from 'App/api/Api';
import {getFormErrors} from 'App/helpers/server/errors';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {tellFailure} from 'App/workers/tellFailure';
import {call, put, select} from 'typed-redux-saga';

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
  yield* put(cartActions.cartRequest({page: 1}));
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
