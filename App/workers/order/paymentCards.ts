import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/answers';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {tellFailure} from 'App/workers/tellFailure';
import {call, put} from 'typed-redux-saga';

type PaymentCards = typeof paymentCardActions;

export function* getPaymentCards(
  api: Api,
  {deliveryTypeId, pickupPointId}: ReturnType<PaymentCards['getPaymentCardsRequest']>,
) {
  const {ok, data} = yield* call(api.getPaymentCards, deliveryTypeId, pickupPointId);
  yield* put(
    ok
      ? paymentCardActions.getPaymentCardsSuccess(toList(data))
      : paymentCardActions.getPaymentCardsFailure(),
  );
}

export function* deletePaymentCard(
  api: Api,
  {card, onSuccess}: ReturnType<PaymentCards['deletePaymentCardRequest']>,
) {
  const response = yield* call(api.deletePaymentCard, card);
  if (response.ok) {
    yield* put(paymentCardActions.deletePaymentCardSuccess(card));
    onSuccess?.();
  } else {
    yield* tellFailure(response, 'Не удалось удалить карту. Попробуйте ещё раз');
  }
}
