import type {Api} from 'App/api/Api';
import type {LegalEntity} from 'App/api/records/order';
import type {Counterparty} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {cookies} from 'App/platform/cookies';
import {getSelectedCityId} from 'App/store/location';
import type {OrderChoices} from 'App/store/order/choices';
import {draftUpdateActions} from 'App/store/order/draftUpdate';
import {serverUrlSelector} from 'App/store/settings';
import {selectActiveCounterparty, userActions} from 'App/store/user';
import {retryWithBackoff} from 'App/workers/retryWithBackoff';
import {call, put, select} from 'typed-redux-saga';

const {legalEntity: company, privatePerson} = Constants.personTypes;
const COOKIE = 'selectedCounterpartyId';

/** Stores the counterparty in a cookie, so that the website uses the same one. */
export function* setCounterpartyCookie(counterpartyId?: number) {
  const serverUrl = yield* select(serverUrlSelector);
  const change =
    counterpartyId === undefined
      ? cookies.remove(serverUrl, COOKIE)
      : cookies.set(serverUrl, {name: COOKIE, value: String(counterpartyId)});
  yield* call(() => change.catch(() => undefined));
}

/**
 * Sets the counterparty for which the order is placed, unless the user has chosen one in the
 * checkout. `registered` is the company's entry in the register. With `seen`, the order changes
 * only if it still has these values.
 */
export function* proposeCounterparty(
  {type, name, description: inn = ''}: Partial<Counterparty>,
  {registered, seen}: {registered?: LegalEntity; seen?: Partial<OrderChoices>} = {},
) {
  const expected = {isCounterpartyChosen: undefined, ...seen};
  if (type !== 'legalEntity') {
    const order = {legalEntity: null, person_type: privatePerson.id};
    yield* put(draftUpdateActions.proposeOrderData(order, expected));
    return;
  }
  const legalEntity = {
    name,
    ...(registered ?? {inn, isCustomCounterparty: true}),
    settlement_id: yield* select(getSelectedCityId),
    ownership_type_id: 0,
  };
  const order = {legalEntity, person_type: company.id};
  yield* put(draftUpdateActions.proposeOrderData(order, expected));
}

/** Finds a company's entry in the register. Returns undefined for a person. */
function* findRegistered(api: Api, counterparty?: Counterparty) {
  if (counterparty?.type !== 'legalEntity') {
    return undefined;
  }
  const inn = counterparty.description ?? '';
  const response = yield* call(api.getLegalEntities, inn, 'party');
  return response.ok ? response.data?.items?.[0] : undefined;
}

/**
 * Loads the active counterparty and sets it for the order. If the user no longer has one, the order
 * is for the user as a person. If they never had one, the order keeps the data from the last order.
 */
export function* getActiveCounterparty(api: Api) {
  const before = yield* select(selectActiveCounterparty);
  if (before) {
    // After a restart, set the last known counterparty first, because the user may place an order
    // before the response arrives. Keep a person or company that the order already has.
    yield* proposeCounterparty(before, {seen: {person_type: undefined}});
  }
  const {ok, data} = yield* retryWithBackoff(() => call(api.getActiveCounterparty));
  if (!ok || !data) {
    return;
  }
  const active = data.items?.find(({isSelected}) => isSelected);
  yield* put(userActions.getActiveCounterpartySuccess(active, data));
  if (!active && !before) {
    return;
  }
  const registered = yield* findRegistered(api, active);
  yield* proposeCounterparty(active ?? {}, {registered});
  yield* setCounterpartyCookie(active?.id);
}
