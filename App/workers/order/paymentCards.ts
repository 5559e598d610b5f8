import type {Api} from 'App/api/Api';
import type {SavedCard} from 'App/api/records/payment';
import {toList} from 'App/helpers/server/answers';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {tellFailure} from 'App/workers/tellFailure';
import {call, put, select} from 'typed-redux-saga';

type PaymentCards = typeof paymentCardActions;

/** The first card is chosen for the buyer, unless he has chosen another, or to pay with a new one. */
function* chooseCard(cards: SavedCard[]) {
  const {card_data: chosen, need_save_card} = yield* select(orderSelector);
  if (need_save_card === undefined && !cards.some(({card}) => card === chosen?.card)) {
    yield* put(orderDraftActions.updateOrderData({card_data: cards[0] ?? null}));
  }
}

export function* getPaymentCards(
  api: Api,
  {deliveryTypeId, pickupPointId, isForOrder}: ReturnType<PaymentCards['getPaymentCardsRequest']>,
) {
  const {ok, data} = yield* call(api.getPaymentCards, deliveryTypeId, pickupPointId);
  if (!ok) {
    yield* put(paymentCardActions.getPaymentCardsFailure());
    return;
  }
  const cards = toList(data);
  yield* put(paymentCardActions.getPaymentCardsSuccess(cards));
  if (isForOrder) {
    yield* chooseCard(cards);
  }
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
