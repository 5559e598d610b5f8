import type {Api} from 'App/api/Api';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {ANY_GAP, callPatiently} from 'App/workers/callPatiently';
import {put} from 'typed-redux-saga';

export function* getBonus(
  api: Api,
  {paymentTypeId}: ReturnType<typeof paymentBonusActions.getBonusRequest>,
) {
  const {ok, data} = yield* callPatiently(() => api.getBonus(paymentTypeId), ANY_GAP);
  yield* put(
    ok ? paymentBonusActions.getBonusSuccess(data ?? {}) : paymentBonusActions.getBonusFailure(),
  );
}
