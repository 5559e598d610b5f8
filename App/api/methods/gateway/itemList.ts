import type {ProductCard} from 'App/api/records/item';
import type {
  FilterSelection,
  FiltersResponse,
  ItemListRequestParams,
  ItemListResponse,
} from 'App/api/records/itemList';
import type {PageResponse} from 'App/api/records/list';
import type {SearchRecommendation, ServerSearchHints} from 'App/api/records/search';
import {get, path, type QueryParams} from 'App/api/request';
import {Constants} from 'App/config/Constants';

/** Ids of the lists that load only three items. */
const SHORT_LISTS = ['new', 'hit', 'loco'];

const toFilterText = (selection?: FilterSelection | null): string | undefined => {
  const {sort, ...filters} = selection ?? {};
  return Object.keys(filters).length > 0 ? JSON.stringify(filters) : undefined;
};

/** Query parameters for loading both the items and the filters of a list. */
const toListQuery = (params: ItemListRequestParams): QueryParams => {
  const {q, treeId, slice = '', giftDiscountId, itemListID = ''} = params;
  return {
    q,
    currency: params.currency,
    withAdult: true,
    // Omit the category for a search, which covers all categories, and for a tree, which has
    // `treeCategoryId` instead.
    categoryId: q || treeId ? undefined : params.categoryId,
    trademarkId: params.trademarkId,
    treeId,
    offerId: params.offerId,
    isPreferredCategory: params.isPreferredCategory,
    settlementId: params.settlementId,
    treeCategoryId: params.treeCategoryId,
    isLoco: slice === 'is_loco',
    isHit: slice === 'is_hit',
    isNovelty: Constants.noveltySlices.includes(slice),
    hasDiscount: slice === 'has_discount',
    isMarkdown: slice === 'is_markdown',
    giftDiscountId: typeof giftDiscountId === 'number' ? giftDiscountId : undefined,
    volumeDiscountId: params.volumeDiscountId,
    filterPageId: params.filterPageId ?? params.filterPage?.[itemListID]?.id,
    seriesId: params.seriesId,
    attrId: params.attrId,
  };
};

export const gatewayItemListMethods = {
  getItemList: (params: ItemListRequestParams) =>
    get<ItemListResponse<ProductCard>>('/product-list/v1/items', {
      ...toListQuery(params),
      // Without a selected category, load the items of the whole tree.
      treeCategoryId: params.treeCategoryId ?? (params.treeId ? 0 : undefined),
      filters: toFilterText(params.selectedFilters ?? params.f),
      page: params.page ?? 1,
      perPage:
        params.perPage ?? (SHORT_LISTS.includes(params.itemListID ?? '') ? 3 : Constants.perPage),
      sort: params.sort,
      prioritySids: params.prioritySids,
    }),

  getItemListFilters: (params: ItemListRequestParams) =>
    get<FiltersResponse>('/product-list/v1/filters', {
      ...toListQuery(params),
      filters: toFilterText(params.selectedFilters),
    }),

  getItemsByField: (
    field: 'id' | 'sid',
    values: number | string | (number | string)[],
    currency = 'RUB',
  ) =>
    get<PageResponse<ProductCard>>('/product-list/v1/items-by-field', {
      field,
      values: String(values),
      currency,
    }),

  searchByBoxBarcode: (barcode: string, page = 1, currency = 'RUB') =>
    get<PageResponse<ProductCard>>(path`/shipment-box/v1/${barcode}/list-view`, {page, currency}),

  getSearchHints: (q: string) => get<ServerSearchHints>('/product-list/v1/search-tips', {q}),

  getSearchRecommendations: (isEmptyHistory: boolean, currency?: string) =>
    get<SearchRecommendation[]>('/search-recommendations/v1', {isEmptyHistory, currency}),

  /** Recommendations for a query that found nothing. */
  getEmptySearchRecommendations: (q: string, ivuUid?: string | null, currency?: string) =>
    get<PageResponse<ProductCard> & {algo?: string}>('/recommendations/v1/product-list-view', {
      q,
      uid: ivuUid,
      currency,
    }),
};
