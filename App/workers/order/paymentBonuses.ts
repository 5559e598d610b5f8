import type {Api} from 'App/api/Api';
import {orderDraftActions} from 'App/store/order/draft';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {getBonusChoice, selectIsWritingOff} from 'App/store/order/paymentChoices';
import {call, put, select} from 'typed-redux-saga';

/** The order neither earns nor spends bonuses that were offered for another sum or another way to pay. */
export function* getBonus(
  api: Api,
  {paymentTypeId}: ReturnType<typeof paymentBonusActions.getBonusRequest>,
) {
  const {ok, data} = yield* call(api.getBonus, paymentTypeId);
  const offer = ok ? (data ?? {}) : undefined;
  yield* put(
    offer ? paymentBonusActions.getBonusSuccess(offer) : paymentBonusActions.getBonusFailure(),
  );
  const bonus = getBonusChoice(offer, yield* select(selectIsWritingOff));
  yield* put(orderDraftActions.updateOrderData({bonus}));
}
