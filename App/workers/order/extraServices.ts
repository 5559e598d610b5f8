import type {Api} from 'App/api/Api';
import {getShipmentCompanies} from 'App/helpers/delivery/deliveries';
import {toList} from 'App/helpers/server/answers';
import {getSelectedCityId} from 'App/store/location';
import {orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {call, put, select} from 'typed-redux-saga';
import {getStockIds} from './stockIds';

/** The extra services of a delivery; one that names no shipments has none. */
export function* getShipmentService(
  api: Api,
  {
    deliveryType: {id, code, type, shipment_keys, shipment_types},
    packageType,
  }: ReturnType<typeof extraServiceActions.shipmentServiceRequest>,
) {
  const shipmentKeys = shipment_keys?.[packageType];
  if (!code || !type || !shipmentKeys) {
    yield* put(extraServiceActions.shipmentServiceSuccess({serviceId: id, services: []}));
    return;
  }
  const settlementId = yield* select(getSelectedCityId);
  const {jp_requests} = yield* select(orderSelector);
  const stockIds = (yield* getStockIds()) ?? '';
  const {ok, data} = yield* call(api.getShipmentService, {
    settlementId,
    company: code,
    type,
    isJpOrder: jp_requests ? 1 : 0,
    stockIds,
    shipmentKeys,
    companies: getShipmentCompanies(shipment_types),
  });
  yield* put(
    ok
      ? extraServiceActions.shipmentServiceSuccess({
          serviceId: id,
          services: toList(data?.service),
        })
      : extraServiceActions.shipmentServiceFailure(),
  );
}
