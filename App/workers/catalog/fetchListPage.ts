import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemListResponse} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/coerce';
import {changesOfComparison} from 'App/store/catalog/comparison';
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
 * Loads a page of items by their ids. Restores the order, because the server returns its own. Items
 * that it no longer has are missing.
 */
const getFoundPage = async (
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
 * Loads ordered items from both the catalogue and the cart. The catalogue lacks discounts on the
 * whole cart, and the cart lacks items that an organiser orders for participants.
 */
const getOrderedItems = async (
  api: Api,
  sids: number[],
  currency?: string,
): Promise<ApiResponse<ItemListResponse>> => {
  const [response, rows] = await Promise.all([
    api.getItemsByField('sid', sids, currency),
    loadAllRows(page => api.getCart(page, undefined, currency, 1)),
  ]);
  if (!response.ok) {
    return response;
  }
  if (!rows.ok) {
    return rows;
  }
  const inCart = keyBy(rows.data ?? [], ({id}) => id);
  const items = response.data?.items?.map(item => inCart[item.id] ?? item);
  return {...response, data: {...response.data, items}};
};

/** Loads a page of a list. Most lists come from the catalogue, and some have their own service. */
export function* fetchListPage(api: Api, params: ItemListRequest) {
  const {similarTo, accessoriesOf, sids} = params;
  const settlementId = yield* select(getSelectedCityId);
  const currency = yield* select(selectCurrencyName);
  if (similarTo) {
    return yield* call(api.getItemAnalogues, similarTo, currency, params.page);
  }
  if (accessoriesOf) {
    const kinds = ['accessories'];
    const args = [accessoriesOf, currency, settlementId, kinds] as const;
    const response = yield* call(api.getItemRecommendations, ...args);
    return response.ok ? {...response, data: response.data?.accessories} : response;
  }
  if (sids) {
    return yield* call(getOrderedItems, api, sids, currency);
  }
  if (params.recommendedFor) {
    const uid = IvuAnalytics.ivuUid;
    const args = [params.recommendedFor, uid, currency] as const;
    const response = yield* call(api.getEmptySearchRecommendations, ...args);
    if (!response.ok) {
      return response;
    }
    const {algo, ...data} = response.data ?? {};
    return {...response, data: {...data, items: data.items?.map(item => ({...item, algo}))}};
  }
  if (params.foundIds) {
    return yield* call(getFoundPage, api, params.foundIds, params.page, currency);
  }
  if (params.boxBarcode) {
    const response = yield* call(api.searchByBoxBarcode, params.boxBarcode, params.page, currency);
    // There is no box with this barcode, so a retry wouldn't help.
    return response.status === NOT_FOUND
      ? {ok: true as const, status: NOT_FOUND, data: {items: []}}
      : response;
  }
  if (params.isWish) {
    return yield* fetchWishPage(api, params);
  }
  const {comparisonId} = params;
  if (comparisonId) {
    const response = yield* restartOnChange(
      () => call(api.getComparisonItems, comparisonId),
      changesOfComparison,
    );
    if (!response.ok) {
      return response;
    }
    const items = toList(response.data).map(({id, sid, ...item}) => ({
      ...item,
      id: Number(id),
      sid: Number(sid),
    }));
    return {...response, data: {items}};
  }
  const filterPage = yield* select(filterPageSelector);
  return yield* call(api.getItemList, {...params, filterPage, settlementId, currency});
}
