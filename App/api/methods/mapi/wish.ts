import type {ComparisonList, ServerComparisonItem} from 'App/api/records/item';
import {del, get, path, post} from 'App/api/request';
import {nexoTypes} from 'App/config/AppConfig';

const comparison = `${nexoTypes.goodsV1}/comparison`;

export const mapiWishMethods = {
  getComparisonLists: () => get<ComparisonList[]>(`${comparison}/categories/`),

  getComparisonItems: (listId: number | string) =>
    get<ServerComparisonItem[]>(comparison + path`/product/${listId}/mobile-app-view/`),

  addItemsToCompare: (itemIds: (number | string)[]) =>
    post<{id: string; sid?: string; category?: ComparisonList}[]>(
      `${comparison}/product/add/mobile-app-view/`,
      itemIds,
    ),

  removeItemFromCompare: (itemId: number | string) =>
    post(`${comparison}/product/delete/mobile-app-view/`, [String(itemId)]),

  removeComparisonList: (categoryId: number | string) =>
    del(comparison + path`/product/${categoryId}/mobile-app-view/`),

  getCollectionNameTips: () =>
    get<{title?: string}[]>(`${nexoTypes.collectionNameTips}/default-view`),
};
