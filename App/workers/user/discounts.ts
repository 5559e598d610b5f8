import type {Api} from 'App/api/Api';
import {withoutNulls} from 'App/helpers/server/coerce';
import {discountActions} from 'App/store/discounts';
import {cancelOnSignOut, latest} from 'App/workers/bindings';
import {call, put} from 'typed-redux-saga';

function* getPersonalDiscounts(api: Api) {
  const {ok, data} = yield* call(api.getPersonalDiscounts);
  yield* put(
    ok && data
      ? discountActions.getPersonalDiscountsSuccess(withoutNulls(data.items ?? []))
      : discountActions.getPersonalDiscountsFailure(),
  );
}

function* getPromoCodes(api: Api, {page}: ReturnType<typeof discountActions.getPromoCodesRequest>) {
  const {ok, data} = yield* call(api.getPromoCodes, page);
  yield* put(
    ok && data
      ? discountActions.getPromoCodesSuccess(withoutNulls(data))
      : discountActions.getPromoCodesFailure(),
  );
}

export const discountBindings = [
  cancelOnSignOut(
    latest(discountActions.getPersonalDiscountsRequest, getPersonalDiscounts),
    latest(discountActions.getPromoCodesRequest, getPromoCodes),
  ),
];
