import type {OrderRecord, OrderType} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';

const {guest, user, jpOrganizer, jpOrder} = Constants.orderTypes;

/** It follows from what is ordered, and from whether the buyer has signed in. */
export const getOrderType = (
  {jp_requests, jp_purchase_id}: Pick<OrderRecord, 'jp_requests' | 'jp_purchase_id'>,
  isUser: boolean,
): OrderType => {
  if (jp_requests) {
    return jpOrder;
  }
  if (jp_purchase_id) {
    return jpOrganizer;
  }
  return isUser ? user : guest;
};
