import type {ProductCard} from 'App/api/records/item';
import type {FilterSelection, FiltersResponse, ItemListMeta} from 'App/api/records/itemList';
import {get} from 'App/api/request';
import {Constants} from 'App/config/Constants';

type WishResponse = {
  items?: ProductCard[];
  meta?: ItemListMeta & FiltersResponse['meta'];
  filters?: FiltersResponse['filters'];
};

const {onlyItems} = Constants.filters;

/** Links contain category ids as strings, but the server needs numbers. */
const toFilterText = (filters: FilterSelection): string => {
  const {category} = filters;
  return JSON.stringify(category ? {...filters, category: [category].flat().map(Number)} : filters);
};

export const gatewayWishMethods = {
  /**
   * `mode` is one of `Constants.filters`. It decides whether the response contains items, filters
   * or both.
   */
  getWishItems: (
    page = 1,
    sort?: string,
    filters?: FilterSelection | null,
    currency = 'RUB',
    mode: number = onlyItems,
    query?: string,
    collectionId?: number,
  ) =>
    get<WishResponse>('/wish/v2/list-view', {
      page,
      currency,
      withAdult: true,
      sort,
      mode,
      query,
      collectionId,
      filters: filters ? toFilterText(filters) : undefined,
    }),

  /** First page of the items that are in stock. */
  getSmallWishItems: (sort?: string, currency = 'RUB', withAdult = true) =>
    get<WishResponse>('/wish/v2/list-view', {
      page: 1,
      currency,
      withAdult,
      sort,
      mode: onlyItems,
      query: '',
      filters: JSON.stringify({has_stock: true}),
    }),
};
