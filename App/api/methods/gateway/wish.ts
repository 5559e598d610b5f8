import type {ProductCard} from 'App/api/records/item';
import type {FilterSelection, FiltersResponse, ItemListMeta} from 'App/api/records/itemList';
import {get} from 'App/api/request';
import {Constants} from 'App/config/Constants';

type WishAnswer = {
  items?: ProductCard[];
  meta?: ItemListMeta & FiltersResponse['meta'];
  filters?: FiltersResponse['filters'];
};

const {onlyItems} = Constants.filters;

/** Ids of categories come out of links as texts; the server wants numbers. */
const toFilterText = (filters: FilterSelection): string => {
  const {category} = filters;
  return JSON.stringify(category ? {...filters, category: [category].flat().map(Number)} : filters);
};

/** What the wish list and its collections hold. */
export const gatewayWishMethods = {
  /** `mode` is one of the constants' `filters`: whether items or filters are wanted. */
  getWishItems: (
    page = 1,
    sort?: string,
    filters?: FilterSelection | null,
    currency = 'RUB',
    mode: number = onlyItems,
    query?: string,
    collectionId?: number,
  ) =>
    get<WishAnswer>('/wish/v2/list-view', {
      page,
      currency,
      withAdult: true,
      sort,
      mode,
      query,
      collectionId,
      filters: filters ? toFilterText(filters) : undefined,
    }),

  /** The first page of what can be bought. */
  getSmallWishItems: (sort?: string, currency = 'RUB', withAdult = true) =>
    get<WishAnswer>('/wish/v2/list-view', {
      page: 1,
      currency,
      withAdult,
      sort,
      mode: onlyItems,
      query: '',
      filters: JSON.stringify({has_stock: true}),
    }),
};
