import type {ShipmentQuery} from 'App/api/methods/v4/delivery';
import type {ShipmentServices} from 'App/api/records/delivery';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';

/** What the buyer can add to a delivery, such as loaders. */
export type ExtraServicesState = {
  /** The services of each shipment, for one way of delivery and the order either in one piece or split. */
  shipmentService: Answer<ShipmentServices[]>;
};

export const EXTRA_SERVICES: ExtraServicesState = {shipmentService: {}};

export const extraServiceActions = createActions({
  /** What it takes is `selectShipmentServiceRequest`. */
  shipmentServiceRequest: (fields: {question: string; query: ShipmentQuery}) => fields,
  shipmentServiceSuccess: (data: ShipmentServices[]) => ({data}),
  shipmentServiceFailure: () => undefined,
});

export const extraServiceHandlers: HandlersOf<OrderState, typeof extraServiceActions> = {
  SHIPMENT_SERVICE_REQUEST: (state, {question}) => ({
    ...state,
    shipmentService: askFor(state.shipmentService, question, question),
  }),
  SHIPMENT_SERVICE_SUCCESS: (state, {data}) => ({
    ...state,
    shipmentService: storeAnswer(state.shipmentService, data),
  }),
  SHIPMENT_SERVICE_FAILURE: state => ({
    ...state,
    shipmentService: failAnswer(state.shipmentService),
  }),
};
