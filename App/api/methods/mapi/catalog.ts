import type {BlockItemsResponse, CatalogPagePart, PageBlock} from 'App/api/records/catalogPage';
import type {ItemModifier, ProductCard, RecommendedItem} from 'App/api/records/item';
import type {PageResponse} from 'App/api/records/list';
import type {PhotoReview} from 'App/api/records/review';
import type {Trademark} from 'App/api/records/trademark';
import {get, path} from 'App/api/request';
import {nexoTypes} from 'App/config/AppConfig';

const {
  goodsV1,
  trademarksV1,
  catalogV1,
  categoryV1,
  trademarkPageV1,
  recommendationsV1,
  reviewsV1,
} = nexoTypes;

type Id = number | string;

export const mapiCatalogMethods = {
  getModifiersGroup: (itemId: Id) =>
    get<{items?: ItemModifier[]}>(goodsV1 + path`/${itemId}/modifiers-group`),

  getTrademark: (trademarkId: Id) =>
    get<Trademark>(trademarksV1 + path`/${trademarkId}/default-view/`),

  getHomeCategoryBlocks: (settlementId?: number) =>
    get<PageBlock[]>(`${catalogV1}/app-view/`, {settlement_id: settlementId}),

  getHomeCategoryProductBlocks: (settlementId?: number) =>
    get<BlockItemsResponse>(`${catalogV1}/product-blocks-view/`, {settlement_id: settlementId}),

  getCategoryBlocks: (categoryId: Id, page?: number, currency?: string, settlementId?: number) =>
    get<CatalogPagePart>(categoryV1 + path`/${categoryId}/app-block-view/`, {
      page,
      currency,
      settlement_id: settlementId,
    }),

  getCategoryProductBlocks: (categoryId: Id, settlementId?: number, currency?: string) =>
    get<BlockItemsResponse>(categoryV1 + path`/${categoryId}/product-blocks-view/`, {
      settlement_id: settlementId,
      currency,
    }),

  getTrademarkProductBlocks: (trademarkId: Id, settlementId?: number, currency?: string) =>
    get<BlockItemsResponse>(trademarkPageV1 + path`/${trademarkId}/product-blocks-view/`, {
      settlement_id: settlementId,
      currency,
    }),

  getPersonalRecommendations: () =>
    get<PageResponse<RecommendedItem>>(`${recommendationsV1}/personal`),

  getItemAnalogues: (sid: Id, currency?: string, page?: number) =>
    get<PageResponse<ProductCard>>(`${recommendationsV1}/analogues/modal-view`, {
      sid,
      currency,
      page,
    }),

  getPhotosReviews: (itemId: Id) =>
    get<PhotoReview[]>(reviewsV1 + path`/goods/${itemId}/user-photos-view/`),
};
