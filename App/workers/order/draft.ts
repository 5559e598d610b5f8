import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {toRecord} from 'App/helpers/server/answers';
import {getFormErrors} from 'App/helpers/server/errors';
import {getSelectedCityId} from 'App/store/location';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {call, put, select} from 'typed-redux-saga';
import {toOrderRequest} from './orderRequest';

/** The draft is fine but for its code, which this buyer needn't enter. */
const WITHOUT_CODE = 426;

/** Has the server look at the draft, until it has seen what is there when it answers. */
export function* validateOrder(
  api: Api,
  {
    extraDataToCheck,
    onSuccess,
    onFailure,
  }: ReturnType<typeof orderDraftActions.validateOrderRequest>,
) {
  let seen = yield* select(selectOrderDraft);
  while (true) {
    const settlementId = yield* select(getSelectedCityId);
    const order = {...toOrderRequest({...seen.values, ...extraDataToCheck}), settlementId};
    const response = yield* call(api.validateOrder, order);
    const draft = yield* select(selectOrderDraft);
    if (response.ok || toRecord(response.data).code === WITHOUT_CODE) {
      if (draft.values !== seen.values && draft.edition === seen.edition) {
        seen = draft;
        continue;
      }
      if (!response.ok) {
        yield* put(orderDraftActions.updateOrderData({pin_code: Constants.pinCode.decline}));
      }
      yield* put(orderDraftActions.validateOrderSuccess());
      onSuccess?.();
    } else {
      const errors = getFormErrors(response);
      yield* put(orderDraftActions.validateOrderFailure(seen, errors));
      onFailure?.(errors);
    }
    return;
  }
}
