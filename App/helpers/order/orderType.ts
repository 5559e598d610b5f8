/*
 * Determines the type of an order from its joint purchase fields, and from the user if it has none
 * of them.
 */
import type {OrderRecord, OrderType} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/coerce';

const {orderTypes} = Constants;

export const getOrderType = (
  {jp_requests, jp_purchase_id}: Pick<OrderRecord, 'jp_requests' | 'jp_purchase_id'>,
  user?: Maybe<object>,
): OrderType => {
  // Requests are checked before the purchase id, so they win if an order has both. An empty list
  // counts too.
  if (jp_requests) {
    return orderTypes.jpOrder;
  }
  if (jp_purchase_id) {
    return orderTypes.jpOrganizer;
  }
  return user ? orderTypes.user : orderTypes.guest;
};
