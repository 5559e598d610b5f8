import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {toRecord} from 'App/helpers/server/coerce';
import {getFormErrors} from 'App/helpers/server/errors';
import {getSelectedCityId} from 'App/store/location';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {selectOrder} from 'App/store/order/wholeOrder';
import {selectPurchaseId} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';
import {toOrderRequest} from './orderRequest';

/** Server code for a valid draft whose user needn't enter a confirmation code. */
const WITHOUT_CODE = 426;

/**
 * Validates the draft on the server. If it is valid, but has changed before the response arrived,
 * validates it again.
 */
export function* validateOrder(
  api: Api,
  {
    extraDataToCheck,
    onSuccess,
    onFailure,
  }: ReturnType<typeof orderDraftActions.validateOrderRequest>,
) {
  while (true) {
    const sentDraft = yield* select(selectOrderDraft);
    const sentOrder = yield* select(selectOrder);
    const settlementId = yield* select(getSelectedCityId);
    const purchaseId = yield* select(selectPurchaseId);
    const record = toOrderRequest({...sentOrder, ...extraDataToCheck}, purchaseId);
    const response = yield* call(api.validateOrder, {...record, settlementId});
    const isValidWithoutCode = !response.ok && toRecord(response.data).code === WITHOUT_CODE;
    if (!response.ok && !isValidWithoutCode) {
      const errors = getFormErrors(response);
      yield* put(orderDraftActions.validateOrderFailure(sentDraft, errors));
      onFailure?.(errors);
      return;
    }
    const {edition} = yield* select(selectOrderDraft);
    const isSameDraft = edition === sentDraft.edition;
    if (isSameDraft && (yield* select(selectOrder)) !== sentOrder) {
      // Validate the changed draft. A draft with another edition is a new order, which isn't
      // validated here.
      continue;
    }
    if (isValidWithoutCode) {
      // The order then contains `decline` instead of a confirmation code.
      const {contact_phone} = sentDraft.values;
      const withoutCode = {pin_code: Constants.pinCode.decline};
      yield* put(orderDraftActions.proposeOrderData(withoutCode, {contact_phone}));
    }
    yield* put(orderDraftActions.validateOrderSuccess());
    onSuccess?.();
    return;
  }
}
