/*
 * Asks for the delivery options of a settlement, of several items or of a single item. The paths
 * omit the `/shuttle-api` prefix that the sent URL has, so `getItemsDelivery('1, 2')` posts to
 * `/shuttle-api/item-delivery/v1/product-list-view/`; don't repeat the prefix here.
 */
import type {DeliveryBlock} from 'App/api/records/delivery';
import type {ItemDelivery, ItemDeliveryView} from 'App/api/records/item';
import {get, path, post} from 'App/api/request';

/** Delivery dates and delivery methods of items. */
export const shuttleMethods = {
  getDeliveryBlocks: (
    settlementId?: number,
    isJP?: boolean | number,
    stockIds?: unknown,
    kladrId?: string,
  ) =>
    get<{blocks?: DeliveryBlock[]}>('/delivery/v1/delivery-blocks', {
      settlement_id: settlementId,
      is_jp: isJP,
      stock_ids: stockIds,
      kladr: kladrId,
    }),

  /** `ids` are joined by ", ". */
  getItemsDelivery: (ids: string) =>
    post<ItemDelivery[]>('/item-delivery/v1/product-list-view/', {ids}),

  getShuttleTypeView: (
    itemId: number | string,
    query: {settlement_id?: number; currency_name?: string},
  ) => get<ItemDeliveryView>(path`/item-delivery/v1/${itemId}/types-view/`, query),
};
