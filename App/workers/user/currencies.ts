import type {Api} from 'App/api/Api';
import {currencyActions} from 'App/store/currencies';
import {latest} from 'App/workers/bindings';
import {call, put} from 'typed-redux-saga';

function* getCurrencyList(api: Api) {
  const {ok, data} = yield* call(api.getCurrencyList);
  yield* put(
    ok && data?.items
      ? currencyActions.currencyListSuccess(data.items)
      : currencyActions.currencyListFailure(),
  );
}

export const currencyBindings = [latest(currencyActions.currencyListRequest, getCurrencyList)];
