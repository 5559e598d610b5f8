import type {CartInfo} from 'App/api/records/cart';
import type {DeliveryService, ShipmentServices} from 'App/api/records/delivery';
import type {JPPurchase} from 'App/api/records/jp';
import {Constants} from 'App/config/Constants';
import {getDeliveryTypeAndCost} from 'App/helpers/delivery/deliveries';
import type {Maybe} from 'App/helpers/server/answers';
import {roundToPrecision} from 'App/helpers/text/numbers';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveryTypeById} from './delivery';
import {isInScope, selectDeliveryScope} from './deliveryScope';
import {getDeliveryTypeId, orderSelector} from './draft';
import {selectJPOrganizers} from './organizers';

export type PackageType = keyof typeof Constants.packageType;

/** What the buyer can add to a delivery, and what all of it costs. */
export type DeliveryCostsState = {
  /** For each shipment of one service. */
  shipmentService: Answer<{serviceId: number; services: ShipmentServices[]}>;
};

export const DELIVERY_COSTS: DeliveryCostsState = {shipmentService: {}};

export const deliveryCostActions = createActions({
  /** What it takes is `selectShipmentServiceRequest`. */
  shipmentServiceRequest: (fields: {
    question: string;
    deliveryType: DeliveryService;
    packageType: PackageType;
  }) => fields,
  shipmentServiceSuccess: (data: {serviceId: number; services: ShipmentServices[]}) => ({data}),
  shipmentServiceFailure: () => undefined,
});

export const deliveryCostHandlers: HandlersOf<OrderState, typeof deliveryCostActions> = {
  SHIPMENT_SERVICE_REQUEST: (state, {question}) => ({
    ...state,
    shipmentService: askFor(state.shipmentService, question),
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

/** The extra services for the chosen one, in one piece or split; absent while none is chosen. */
export const selectShipmentServiceRequest = createSelector(
  selectDeliveryScope,
  selectDeliveryTypeById,
  (_state: RootState, packageType: PackageType) => packageType,
  (scope, deliveryType, packageType) =>
    deliveryType && {
      question: scope + JSON.stringify([deliveryType.id, packageType]),
      deliveryType,
      packageType,
    },
);

export const shipmentServiceSelector = (state: RootState): ShipmentServices[] => {
  const {shipmentService} = state.order;
  const {serviceId, services} = shipmentService.data ?? {};
  return services && serviceId === getDeliveryTypeId(state) && isInScope(state, shipmentService)
    ? services
    : Constants.array;
};

/** Of the draft as it is. */
export const selectDeliveryCosts = createSelector(
  selectDeliveryTypeById,
  orderSelector,
  selectJPOrganizers,
  shipmentServiceSelector,
  getDeliveryTypeAndCost,
);

/** Roubles; absent while a sum is unknown. */
export type OrderTotals = {
  goods?: number;
  /** Null when a manager will tell it. */
  delivery: number | null;
  serviceCost: number;
  discount: number;
  total?: number;
};

/** `info` has been asked for with the costs of the delivery: its total holds them already. */
export const totalDeliverySumSelector = ({
  info,
  deliveryCost,
  extraServiceCost = 0,
  isRemoteOrder,
  writeOff = 0,
  purchase,
}: {
  info?: CartInfo;
  deliveryCost: number | null;
  extraServiceCost?: number;
  isRemoteOrder?: boolean;
  /** Bonuses that the buyer spends. */
  writeOff?: number;
  /** The joint purchase that its organiser orders: the requests that he has chosen are the goods. */
  purchase?: Maybe<JPPurchase>;
}): OrderTotals => {
  const {goods, remoteSum, discount = 0, cartTotalSum} = info?.cart_summary_blocks ?? {};
  const costs = {delivery: deliveryCost, serviceCost: extraServiceCost, discount};
  const pay = (sum?: number) => (sum === undefined ? sum : roundToPrecision(sum - writeOff, 2));
  const subtotal = purchase?.jp_purchase_selected_subtotal;
  if (subtotal) {
    const selected = Number(subtotal) || 0;
    const total = pay(selected + (deliveryCost ?? 0) + extraServiceCost);
    return {...costs, goods: selected, total};
  }
  return {...costs, goods: isRemoteOrder ? remoteSum : goods, total: pay(cartTotalSum)};
};
