import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {call, put} from 'typed-redux-saga';
import {getSberApp} from './sberApp';
import {getStockIds} from './stockIds';

export function* getDeliveryPayments(
  api: Api,
  {query}: ReturnType<typeof paymentTypeActions.deliveryPaymentsRequest>,
) {
  const stockIds = (yield* getStockIds()) ?? '';
  const hasSberApp = yield* call(getSberApp);
  const {ok, data} = yield* call(api.getDeliveryPayments, {
    ...query,
    stockIds,
    disabledPaymentIds: hasSberApp ? undefined : String(Constants.paymentTypes.sberPay),
  });
  yield* put(
    ok
      ? paymentTypeActions.deliveryPaymentsSuccess({
          types: toList(withoutNulls(data?.payments)),
          groups: toList(data?.groups),
        })
      : paymentTypeActions.deliveryPaymentsFailure(),
  );
}
