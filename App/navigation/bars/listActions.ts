import {createActions} from 'App/store/actions';

/** Which list of orders shows: all, or what was found. */
export type OrderListType = 'default' | 'search' | 'emptySearch';

/** What the bars ask of the lists of orders below them. */
export const orderActions = createActions({
  orderItemListTypeSwitch: (newType: OrderListType) => ({newType}),
});

export const orderItemListTypeSelector = (state: object) =>
  (state as {order?: {orderItemListType?: OrderListType}}).order?.orderItemListType ?? 'default';
