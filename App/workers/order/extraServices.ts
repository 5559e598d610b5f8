import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/coerce';
import {extraServiceActions} from 'App/store/order/extraServices';
import {call, put} from 'typed-redux-saga';
import {getStockIds} from './stockIds';

/**
 * Loads the extra services of a delivery. There are none if its company, type or shipment keys are
 * missing.
 */
export function* getShipmentService(
  api: Api,
  {query}: ReturnType<typeof extraServiceActions.shipmentServiceRequest>,
) {
  if (!query.company || !query.type || !query.shipmentKeys) {
    yield* put(extraServiceActions.shipmentServiceSuccess([]));
    return;
  }
  const stockIds = (yield* getStockIds()) ?? '';
  const {ok, data} = yield* call(api.getShipmentService, {...query, stockIds});
  yield* put(
    ok
      ? extraServiceActions.shipmentServiceSuccess(toList(data?.service))
      : extraServiceActions.shipmentServiceFailure(),
  );
}
