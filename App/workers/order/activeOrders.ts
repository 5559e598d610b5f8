import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/answers';
import {activeOrderActions} from 'App/store/order/activeOrders';
import {selectCurrencyName} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';

export function* getActiveOrders(api: Api) {
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getOrderAdditional, currency);
  yield* put(
    ok
      ? activeOrderActions.activeOrdersSuccess(toList(data?.items))
      : activeOrderActions.activeOrdersFailure(),
  );
}
