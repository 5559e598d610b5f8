import {toRecord, toText} from 'App/helpers/server/coerce';

/**
 * Returns the order id from route params or an action. Blocks and links use different names for the
 * id.
 */
export const getOrderId = (params?: object): number | undefined => {
  const given = toRecord(params);
  const nested = toRecord(given.params);
  const ids = [given.orderID, given.orderId, nested.orderID, nested.orderId];
  return ids.map(id => Number(toText(id))).find(id => id > 0);
};
