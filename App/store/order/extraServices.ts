import type {ShipmentParams} from 'App/api/methods/v4/delivery';
import type {ShipmentServices} from 'App/api/records/delivery';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

/** Services that the user can add to a delivery, such as movers. */
export type ExtraServicesState = {
  /**
   * Extra services of each shipment. They depend on the delivery method and on whether the order is
   * split.
   */
  shipmentService: Query<ShipmentServices[]>;
};

export const INITIAL_EXTRA_SERVICES: ExtraServicesState = {shipmentService: {}};

export const extraServiceActions = createActions({
  /** Pass the result of `selectShipmentServiceRequest`. */
  shipmentServiceRequest: (fields: {queryKey: string; query: ShipmentParams}) => fields,
  shipmentServiceSuccess: (data: ShipmentServices[]) => ({data}),
  shipmentServiceFailure: () => undefined,
});

export const extraServiceHandlers: HandlersOf<OrderState, typeof extraServiceActions> = {
  SHIPMENT_SERVICE_REQUEST: (state, {queryKey}) => ({
    ...state,
    shipmentService: startQuery(state.shipmentService, queryKey, queryKey),
  }),
  SHIPMENT_SERVICE_SUCCESS: (state, {data}) => ({
    ...state,
    shipmentService: finishQuery(state.shipmentService, data),
  }),
  SHIPMENT_SERVICE_FAILURE: state => ({
    ...state,
    shipmentService: failQuery(state.shipmentService),
  }),
};
