import type {HomeBlock} from 'App/api/records/banner';
import type {CatalogPagePart} from 'App/api/records/catalogPage';
import type {GiftDiscount} from 'App/api/records/gift';
import type {OurTrademarksGroup, TrademarkListItem, TrademarkPage} from 'App/api/records/trademark';
import {get, path} from 'App/api/request';

type Id = number | string;

export const gatewayCatalogMethods = {
  /** Returns the blocks that follow the row `rowNumber`. */
  getHomeBlocks: (rowNumber = 0) => get<HomeBlock[]>('/home-blocks/v3', {rowNum: rowNumber}),

  /** `exclusive` is 0 for all trademarks, 1 for those sold only here and 2 for the others. */
  getTrademarks: (exclusive: 0 | 1 | 2 = 0, name = '', page = 1) =>
    get<{trademarks?: TrademarkListItem[]}>('/trademarks/v1/default-view', {exclusive, name, page}),

  getTrademarkPage: (trademarkId: Id) =>
    get<{trademark?: TrademarkPage}>(path`/trademark/v1/${trademarkId}/default-view`),

  getOurTrademarks: () => get<{trademarks?: OurTrademarksGroup[]}>('/trademarks/v1/our-view'),

  getTrademarksStats: () => get<{count?: number}>('/trademarks/v1/stats'),

  getTrademarkBlocks: (trademarkId: Id, page?: number) =>
    get<CatalogPagePart>(path`/trademark-page/v1/${trademarkId}/app-block-view`, {page}),

  getGiftDiscountInfo: (giftDiscountId: Id, settlementId?: number) =>
    get<GiftDiscount>(path`/gift/v1/${giftDiscountId}`, {settlementId}),
};
