import type {Api} from 'App/api/Api';
import type {Counterparty} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {getFormErrors, isOutcomeUnknown} from 'App/helpers/server/errors';
import {cartActions} from 'App/store/cart';
import {counterpartyActions} from 'App/store/counterparties';
import {draftUpdateActions} from 'App/store/order/draftUpdate';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCounterparty, selectUserID, userActions} from 'App/store/user';
import {
  selectChosenCounterpartyId,
  selectCounterpartiesList,
} from 'App/store/user/activeCounterparty';
import {restartOnChange, rollBack} from 'App/workers/mutations';
import {retryWithBackoff} from 'App/workers/retryWithBackoff';
import {call, put, select} from 'typed-redux-saga';
import {proposeCounterparty, setCounterpartyCookie} from './activeCounterparty';

export function* getCounterpartiesList(api: Api) {
  const {ok, data} = yield* restartOnChange(
    () => call(api.getCounterpartiesList),
    [
      counterpartyActions.addCounterpartySuccess.type,
      counterpartyActions.deleteCounterpartySuccess.type,
    ],
  );
  yield* put(
    ok && data
      ? counterpartyActions.getCounterpartiesListSuccess(data)
      : counterpartyActions.getCounterpartiesListFailure(),
  );
}

/** Loads the counterparties as they appear in a reconciliation act. */
export function* getCounterParty(api: Api) {
  const {ok, data} = yield* call(api.getCounterparty);
  yield* put(
    ok && data
      ? counterpartyActions.getCounterPartySuccess(data.items ?? [])
      : counterpartyActions.getCounterPartyFailure(),
  );
}

/** After a lost response, checks whether this counterparty is active. */
function* isActive(api: Api, id: number) {
  const {ok, data} = yield* retryWithBackoff(() => call(api.getActiveCounterparty));
  return ok && !!data?.items?.some(item => item.isSelected && item.id === id);
}

function* switchCounterparty(api: Api, counterparty: Partial<Counterparty> = {}) {
  // Update the cookie and the order first, so that they are already right for the next requests.
  yield* setCounterpartyCookie(counterparty.id);
  // Null clears the choice in the checkout, so that the new counterparty replaces it.
  yield* put(draftUpdateActions.updateOrderData({isCounterpartyChosen: null}));
  yield* proposeCounterparty(counterparty);
  yield* put(userActions.getActiveCounterpartyRequest());
  const {ok, data} = yield* call(api.getCurrentUser);
  if (ok && data) {
    const {isWholesalePricePriority} = data;
    yield* put(userActions.updateUserData({isWholesalePricePriority}));
  }
  // Reload the cart, because prices depend on the counterparty.
  yield* put(cartActions.cartRequest({page: 1}));
}

/**
 * Changes the active counterparty. `added` is set if the counterparty was only just added, because
 * the loaded list may not contain it yet.
 */
export function* setUserActiveCounterparty(
  api: Api,
  choice: ReturnType<typeof userActions.setUserActiveCounterparty>,
) {
  const {id, added} = choice;
  const userId = yield* select(selectUserID);
  if (!userId) {
    return;
  }
  const response = yield* call(api.setUserActiveCounterparty, userId, id);
  if (response.ok || (isOutcomeUnknown(response) && (yield* isActive(api, id)))) {
    const counterparties = yield* select(selectCounterpartiesList);
    yield* switchCounterparty(
      api,
      added ?? counterparties.find(counterparty => counterparty.id === id) ?? {id},
    );
  } else {
    const text = 'Не удалось выбрать контрагента. Попробуйте ещё раз';
    yield* rollBack(choice, selectChosenCounterpartyId, response, text);
  }
}

/**
 * Loads all counterparties, to find out whether a change was made although its request has failed.
 */
function* findManaged(api: Api) {
  const {ok, data} = yield* call(api.getCounterpartiesList);
  return ok ? data?.items : undefined;
}

function* findAdded(api: Api, inn: string) {
  return (yield* findManaged(api))?.find(counterparty => counterparty.inn === inn)?.id;
}

function* isDeleted(api: Api, id: number) {
  return (yield* findManaged(api))?.every(counterparty => counterparty.id !== id);
}

export function* addCounterparty(
  api: Api,
  {inn, name, onSuccess, onFailure}: ReturnType<typeof counterpartyActions.addCounterpartyRequest>,
) {
  const response = yield* call(api.addCounterparty, inn, name);
  // If the response was lost, the server may have added the company anyway, so look for it.
  const foundId = isOutcomeUnknown(response) ? yield* findAdded(api, inn) : undefined;
  if (!response.ok && foundId === undefined) {
    onFailure?.(getFormErrors(response));
    return;
  }
  onSuccess?.();
  yield* put(counterpartyActions.addCounterpartySuccess());
  const id = response.ok ? response.data?.id : foundId;
  if (id !== undefined) {
    const added = {id, type: 'legalEntity', name, description: inn} as const;
    yield* put(userActions.setUserActiveCounterparty(id, added));
  }
}

export function* deleteCounterparty(
  api: Api,
  {
    id,
    name,
    onSuccess,
    onFailure,
  }: ReturnType<typeof counterpartyActions.deleteCounterpartyRequest>,
) {
  const response = yield* call(api.deleteCounterparty, id);
  // Deleting fails if an earlier attempt has already deleted the counterparty, so check the list.
  if (!response.ok && !(yield* isDeleted(api, id))) {
    onFailure?.(getFormErrors(response, 'Не удалось удалить контрагента. Попробуйте ещё раз'));
    return;
  }
  onSuccess?.();
  yield* put(counterpartyActions.deleteCounterpartySuccess(id));
  yield* put(
    stuffActions.showSnackbar({icon: 'LinkCheck', message: 'Контрагент удалён', subtitle: name}),
  );
  const active = yield* select(selectActiveCounterparty);
  if (active?.id === id) {
    yield* switchCounterparty(api);
  } else {
    yield* put(userActions.getActiveCounterpartyRequest());
  }
}

const CREATED = 201;

/** Requests a reconciliation act, which the server sends by e-mail. */
export function* requestReconciliation(
  api: Api,
  {act, onSuccess, onFailure}: ReturnType<typeof counterpartyActions.reconciliationRequest>,
) {
  const response = yield* call(api.postReconciliation, act, yield* select(selectUserID));
  if (response.status !== CREATED) {
    onFailure?.(getFormErrors(response));
    return;
  }
  onSuccess?.();
  yield* put(
    stuffActions.showToastMessage({
      toastType: Constants.toastType.success,
      text: 'Ваш запрос акта сверки  отправлен',
    }),
  );
}
