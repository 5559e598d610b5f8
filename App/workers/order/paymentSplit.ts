import type {Api} from 'App/api/Api';
import {withoutNulls} from 'App/helpers/server/coerce';
import {paymentSplitActions} from 'App/store/order/paymentSplit';
import {call, put} from 'typed-redux-saga';

export function* getSplitInfo(
  api: Api,
  {splitType, sum}: ReturnType<typeof paymentSplitActions.getSplitInfoRequest>,
) {
  const {ok, data} = yield* call(api.getSplitInfo, splitType, sum);
  yield* put(
    ok && data
      ? paymentSplitActions.getSplitInfoSuccess(withoutNulls(data))
      : paymentSplitActions.getSplitInfoFailure(),
  );
}
