// Delivery costs and order totals. Kept out of the slice, so that this module loads only with the
// code that uses it.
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

export const selectDeliveryCosts = createSelector(
  selectDeliveryTypeById,
  orderSelector,
  selectDeliveryPlan,
  selectJPOrganizers,
  shipmentServiceSelector,
  (service, choices, plan, organizers, services) =>
    getDeliveryTypeAndCost(service, {...choices, ...plan}, organizers, services),
);

/** Sums in roubles. Undefined until they are loaded. */
export type OrderTotals = {
  goods?: number;
  /** Null if a manager sets the price later. */
  delivery: number | null;
  serviceCost: number;
  discount: number;
  total?: number;
};

/**
 * Returns the totals of an order. `info` was requested with the delivery costs, so its total
 * already includes them.
 */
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
  /** Bonuses that the user spends on the order. */
  writeOff?: number;
  /**
   * Set if an organiser orders for a joint purchase. The items are then the participants' requests
   * that the organiser selected.
   */
  purchase?: Maybe<JPPurchase>;
}): OrderTotals => {
  const {goods, remoteSum, discount = 0, cartTotalSum} = info?.cart_summary_blocks ?? {};
  const costs = {delivery: deliveryCost, serviceCost: extraServiceCost, discount};
  const subtractBonuses = (sum?: number) =>
    sum === undefined ? sum : roundToPrecision(sum - writeOff, 2);
  if (purchase) {
    const selected = Number(purchase.jp_purchase_selected_subtotal) || 0;
    const total = subtractBonuses(selected + (deliveryCost ?? 0) + extraServiceCost);
    return {...costs, goods: selected, total};
  }
  return {...costs, goods: isRemoteOrder ? remoteSum : goods, total: subtractBonuses(cartTotalSum)};
};
