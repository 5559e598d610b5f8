import type {Api} from 'App/api/Api';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {call, put} from 'typed-redux-saga';

export function* getBonus(
  api: Api,
  {paymentTypeId}: ReturnType<typeof paymentBonusActions.getBonusRequest>,
) {
  const {ok, data} = yield* call(api.getBonus, paymentTypeId);
  yield* put(
    ok ? paymentBonusActions.getBonusSuccess(data ?? {}) : paymentBonusActions.getBonusFailure(),
  );
}
