import {toRecord, toText} from 'App/helpers/server/coerce';

/** The order that a page was opened for, as blocks and links name it. */
export const getOrderId = (params?: object): number | undefined => {
  const given = toRecord(params);
  const nested = toRecord(given.params);
  const ids = [given.orderID, given.orderId, nested.orderID, nested.orderId];
  return ids.map(id => Number(toText(id))).find(id => id > 0);
};
