import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/coerce';
import {isOutcomeUnknown} from 'App/helpers/server/errors';
import {orderDraftActions} from 'App/store/order/draft';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {getCardPatch, selectCard} from 'App/store/order/paymentChoices';
import {restartOnChange} from 'App/workers/mutations';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select} from 'typed-redux-saga';

type PaymentCards = typeof paymentCardActions;

export function* getPaymentCards(
  api: Api,
  {deliveryTypeId, pickupPointId}: ReturnType<PaymentCards['getPaymentCardsRequest']>,
) {
  const {ok, data} = yield* restartOnChange(
    () => call(api.getPaymentCards, deliveryTypeId, pickupPointId),
    paymentCardActions.deletePaymentCardSuccess.type,
  );
  yield* put(
    ok
      ? paymentCardActions.getPaymentCardsSuccess(toList(data))
      : paymentCardActions.getPaymentCardsFailure(),
  );
}

/** Checks in the list of all cards whether the card was deleted, because the response was lost. */
function* isGone(api: Api, card: string) {
  const {ok, data} = yield* call(api.getPaymentCards);
  return ok && !toList(data).some(saved => saved.card === card);
}

export function* deletePaymentCard(
  api: Api,
  {card, onSuccess}: ReturnType<PaymentCards['deletePaymentCardRequest']>,
) {
  const response = yield* call(api.deletePaymentCard, card);
  if (response.ok || (isOutcomeUnknown(response) && (yield* isGone(api, card)))) {
    if ((yield* select(selectCard))?.card === card) {
      // Pay with a new card now, because the user hasn't chosen any of the other saved cards.
      yield* put(orderDraftActions.updateOrderData(getCardPatch(null)));
    }
    yield* put(paymentCardActions.deletePaymentCardSuccess(card));
    onSuccess?.();
  } else {
    yield* showFailure(response, 'Не удалось удалить карту. Попробуйте ещё раз');
  }
}
