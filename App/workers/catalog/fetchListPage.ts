import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemListResponse} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/coerce';
import {comparisonChanges} from 'App/store/catalog/comparison';
import {filterPageSelector} from 'App/store/catalog/filters';
import type {ItemListRequest} from 'App/store/catalog/itemLists';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName} from 'App/store/user';
import {loadAllRows} from 'App/workers/cart/allRows';
import {restartOnChange} from 'App/workers/mutations';
import {fetchWishPage} from 'App/workers/wish/fetchWishPage';
import {keyBy} from 'es-toolkit/array/keyBy';
import {call, select} from 'typed-redux-saga';

const NOT_FOUND = 404;

/**
 * Loads one page of the items with these ids, in the same order. The server returns them in another
 * order, and skips items that no longer exist.
 */
const getFoundItems = async (
  api: Api,
  foundIds: readonly number[],
  page = 1,
  currency?: string,
): Promise<ApiResponse<ItemListResponse>> => {
  const {perPage} = Constants;
  const ids = foundIds.slice((page - 1) * perPage, page * perPage);
  const response = await api.getItemsByField('id', ids, currency);
  if (!response.ok) {
    return response;
  }
  const items = keyBy(response.data?.items ?? [], ({id}) => id);
  const totalCount = foundIds.length;
  return {
    ...response,
    data: {
      items: ids.flatMap(id => items[id] ?? []),
      meta: {
        ...response.data?.meta,
        currentPage: page,
        pageCount: Math.ceil(totalCount / perPage),
        perPage,
        totalCount,
      },
    },
  };
};

/**
 * Loads some items of an order. Prefers the cart's data, because only its prices include the
 * discounts. Items that an organiser orders for participants aren't in the cart, so they keep their
 * own data.
 */
const getOrderedItems = async (
  api: Api,
  sids: number[],
  currency?: string,
): Promise<ApiResponse<ItemListResponse>> => {
  const [response, cartResponse] = await Promise.all([
    api.getItemsByField('sid', sids, currency),
    loadAllRows(page => api.getCart(page, undefined, currency, 1)),
  ]);
  if (!response.ok) {
    return response;
  }
  if (!cartResponse.ok) {
    return cartResponse;
  }
  const cartItems = keyBy(cartResponse.data ?? [], ({id}) => id);
  const items = response.data?.items?.map(item => cartItems[item.id] ?? item);
  return {...response, data: {...response.data, items}};
};

const getAccessories = async (
  api: Api,
  itemSid: number | string,
  currency?: string,
  settlementId?: number,
): Promise<ApiResponse<ItemListResponse>> => {
  const kinds = ['accessories'];
  const response = await api.getItemRecommendations(itemSid, currency, settlementId, kinds);
  return response.ok ? {...response, data: response.data?.accessories} : response;
};

/** Recommends items for a search query without results. */
const getRecommendedItems = async (
  api: Api,
  query: string,
  currency?: string,
): Promise<ApiResponse<ItemListResponse>> => {
  const response = await api.getEmptySearchRecommendations(query, IvuAnalytics.ivuUid, currency);
  if (!response.ok) {
    return response;
  }
  const {algo, ...data} = response.data ?? {};
  return {...response, data: {...data, items: data.items?.map(item => ({...item, algo}))}};
};

const getItemsInBox = async (
  api: Api,
  barcode: string,
  page?: number,
  currency?: string,
): Promise<ApiResponse<ItemListResponse>> => {
  const response = await api.searchByBoxBarcode(barcode, page, currency);
  // For an unknown box, show an empty list instead of an error: a retry wouldn't help.
  return response.status === NOT_FOUND
    ? {ok: true, status: NOT_FOUND, data: {items: []}}
    : response;
};

function* fetchComparedItems(api: Api, comparisonId: number | string) {
  const response = yield* restartOnChange(
    () => call(api.getComparisonItems, comparisonId),
    comparisonChanges,
  );
  if (!response.ok) {
    return response;
  }
  // Comparisons contain the ids as strings.
  const items = toList(response.data).map(({id, sid, ...item}) => ({
    ...item,
    id: Number(id),
    sid: Number(sid),
  }));
  return {...response, data: {items}};
}

export function* fetchListPage(api: Api, params: ItemListRequest) {
  const {page, similarTo, accessoriesOf, sids, recommendedFor, foundIds, boxBarcode} = params;
  const settlementId = yield* select(getSelectedCityId);
  const currency = yield* select(selectCurrencyName);
  if (similarTo) {
    return yield* call(api.getItemAnalogues, similarTo, currency, page);
  }
  if (accessoriesOf) {
    return yield* call(getAccessories, api, accessoriesOf, currency, settlementId);
  }
  if (sids) {
    return yield* call(getOrderedItems, api, sids, currency);
  }
  if (recommendedFor) {
    return yield* call(getRecommendedItems, api, recommendedFor, currency);
  }
  if (foundIds) {
    return yield* call(getFoundItems, api, foundIds, page, currency);
  }
  if (boxBarcode) {
    return yield* call(getItemsInBox, api, boxBarcode, page, currency);
  }
  if (params.isWish) {
    return yield* fetchWishPage(api, params);
  }
  if (params.comparisonId) {
    return yield* fetchComparedItems(api, params.comparisonId);
  }
  const filterPage = yield* select(filterPageSelector);
  return yield* call(api.getItemList, {...params, filterPage, settlementId, currency});
}
