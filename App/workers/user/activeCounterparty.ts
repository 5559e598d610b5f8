import type {Api} from 'App/api/Api';
import type {Counterparty} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {cookies} from 'App/platform/cookies';
import {getSelectedCityId} from 'App/store/location';
import {draftUpdateActions} from 'App/store/order/draftUpdate';
import {serverUrlSelector} from 'App/store/settings';
import {selectActiveCounterparty, userActions} from 'App/store/user';
import {keepTrying} from 'App/workers/keepTrying';
import {call, put, select} from 'typed-redux-saga';

const {legalEntity: company, privatePerson} = Constants.personTypes;
const COOKIE = 'selectedCounterpartyId';

/** The site goes by the same buyer. */
export function* keepForSite(counterpartyId?: number) {
  const serverUrl = yield* select(serverUrlSelector);
  const change =
    counterpartyId === undefined
      ? cookies.remove(serverUrl, COOKIE)
      : cookies.set(serverUrl, {name: COOKIE, value: String(counterpartyId)});
  yield* call(() => change.catch(() => undefined));
}

/** The company as the checkout needs it: with all that the register knows of it. */
function* findCompany(api: Api, {name, description: inn = ''}: Counterparty) {
  const {ok, data} = yield* call(api.getLegalEntities, inn, 'party');
  const found = ok ? data?.items?.[0] : undefined;
  return {
    name,
    ...(found ?? {inn, isCustomCounterparty: true}),
    settlement_id: yield* select(getSelectedCityId),
    ownership_type_id: 0,
  };
}

/**
 * Learns whom the user buys for: an order is made out to them, unless he has said in the checkout whom it is for.
 * It is the user's again when they are gone; who never had any keeps what his last order has filled in.
 */
export function* getActiveCounterparty(api: Api) {
  const {ok, data} = yield* keepTrying(() => call(api.getActiveCounterparty));
  if (!ok || !data) {
    return;
  }
  const active = data.items?.find(({isSelected}) => isSelected);
  const before = yield* select(selectActiveCounterparty);
  yield* put(userActions.getActiveCounterpartySuccess(active, data));
  if (!active && !before) {
    return;
  }
  const order =
    active?.type === 'legalEntity'
      ? {legalEntity: yield* findCompany(api, active), person_type: company.id}
      : {legalEntity: null, person_type: privatePerson.id};
  yield* put(draftUpdateActions.proposeOrderData(order, {isCounterpartyChosen: undefined}));
  yield* keepForSite(active?.id);
}
