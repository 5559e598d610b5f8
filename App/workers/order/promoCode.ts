import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {getFormErrors} from 'App/helpers/server/errors';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {call, put, select} from 'typed-redux-saga';

export function* validatePromoCode(
  api: Api,
  {
    promoCode,
    orderSum,
    onSuccess,
    onFailure,
  }: ReturnType<typeof orderDraftActions.validatePromoCodeRequest>,
) {
  const {person_type, deliveryTypeId, contact_phone} = yield* select(orderSelector);
  const response = yield* call(api.validatePromoCode, {
    promo_code: promoCode,
    person_type,
    order_sum: orderSum,
    delivery_type_id: deliveryTypeId,
    contact_phone,
  });
  if (response.ok) {
    yield* put(orderDraftActions.validatePromoCodeSuccess(response.data?.promo_code ?? promoCode));
    onSuccess?.();
  } else {
    IvuAnalytics.promoCode('error', promoCode);
    onFailure?.(getFormErrors(response));
  }
}

/** Only informs the server, because the draft no longer contains the promo code. */
export function* deletePromoCode(api: Api) {
  yield* call(api.deletePromoCode);
}
