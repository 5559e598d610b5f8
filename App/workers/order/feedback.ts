import type {Api} from 'App/api/Api';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {toRecord, toRecords, toText} from 'App/helpers/server/coerce';
import {getFormErrors} from 'App/helpers/server/errors';
import {feedbackActions} from 'App/store/order/feedback';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {all, call, put} from 'typed-redux-saga';

const MAX_PHOTOS = 6;

/** Loads the photos of the items and the order date. The feedback form also works without them. */
function* loadOrderDetails(api: Api, orderId: number) {
  const {data} = yield* call(api.getOrderWithSelectedItem, orderId);
  const {created_at, items} = toRecord(data);
  const created = parseDate(toText(created_at));
  return {
    orderReceived: created && formatDate(created, 'DD.MM.YY'),
    images: toRecords(items)
      ?.slice(0, MAX_PHOTOS)
      .map(({item_img}) => toText(item_img)),
  };
}

/**
 * Loads the form. If the caller doesn't know the order (`isUnknown`), also loads its photos and
 * date.
 */
export function* getFeedbackForm(
  api: Api,
  {orderID, isUnknown}: ReturnType<typeof feedbackActions.getFeedbackFormRequest>,
) {
  const {form, order} = yield* all({
    form: call(api.getOrderFeedbackForm, orderID),
    order: call(function* () {
      return isUnknown ? yield* loadOrderDetails(api, orderID) : undefined;
    }),
  });
  yield* put(
    form.ok
      ? feedbackActions.getFeedbackFormSuccess({
          grades: form.data?.grades ?? {},
          isSent: !!form.data?.isFeedbackSended,
          ...order,
        })
      : feedbackActions.getFeedbackFormFailure(),
  );
}

export function* createOrderFeedback(
  api: Api,
  {
    orderID,
    data,
    onSuccess,
    onFailure,
  }: ReturnType<typeof feedbackActions.createOrderFeedbackRequest>,
) {
  const response = yield* call(api.createOrderFeedback, orderID, data);
  if (response.ok) {
    onSuccess?.(response.data ?? {});
    yield* put(feedbackActions.createOrderFeedbackSuccess());
    yield* put(placedOrderActions.orderChanged());
  } else {
    onFailure?.(getFormErrors(response));
  }
}
