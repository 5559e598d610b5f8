// What a delivery costs with all that is added to it. Outside the slice, so that it loads only with what needs it.
import type {CartInfo} from 'App/api/records/cart';
import type {JPPurchase} from 'App/api/records/jp';
import {getDeliveryTypeAndCost} from 'App/helpers/delivery/deliveries';
import type {Maybe} from 'App/helpers/server/coerce';
import {roundToPrecision} from 'App/helpers/text/numbers';
import {createSelector} from 'reselect';
import {selectDeliveryTypeById} from './deliveryChoices';
import {orderSelector} from './draft';
import {selectJPOrganizers} from './organizers';
import {selectDeliveryPlan, shipmentServiceSelector} from './shipments';

/** The delivery's costs for the order as it is now. */
export const selectDeliveryCosts = createSelector(
  selectDeliveryTypeById,
  orderSelector,
  selectDeliveryPlan,
  selectJPOrganizers,
  shipmentServiceSelector,
  (service, choices, plan, organizers, services) =>
    getDeliveryTypeAndCost(service, {...choices, ...plan}, organizers, services),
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
  if (purchase) {
    const selected = Number(purchase.jp_purchase_selected_subtotal) || 0;
    const total = pay(selected + (deliveryCost ?? 0) + extraServiceCost);
    return {...costs, goods: selected, total};
  }
  return {...costs, goods: isRemoteOrder ? remoteSum : goods, total: pay(cartTotalSum)};
};
