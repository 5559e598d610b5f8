import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logScreen, logScreenView} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemListAnswer} from 'App/api/records/itemList';
import type {SearchHistoryEntry} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {parseErrors} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector} from 'App/store/catalog/filters';
import {type ItemListRequest, isSearchList, listStateSelector} from 'App/store/catalog/itemLists';
import {categoryActions} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyName, userActions} from 'App/store/user';
import {keyBy} from 'es-toolkit/array/keyBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {call, put, select} from 'typed-redux-saga';

const NOT_FOUND = 404;

/** A search that finds one item is remembered as that item. */
const toHistoryEntry = (
  query: string,
  {items = [], suggest}: ItemListAnswer,
): SearchHistoryEntry =>
  items[0] && items.length === 1
    ? {
        type: 'item',
        id: items[0].id,
        name: items[0].name ?? '',
        sid: items[0].sid,
        url: items[0].url,
      }
    : {type: 'search', name: suggest?.q || query};

/** The chosen filters as analytics know them: ranges with the way they were set, categories with their origin. */
const toReportedFilters = ({selectedFilters, isChips}: ItemListRequest) => {
  const {rangeFilters} = IvuAnalytics;
  const categories = selectedFilters?.category_tree;
  return {
    ...mapValues(selectedFilters ?? {}, (value, key) =>
      rangeFilters[key] ? {value, type: rangeFilters[key]} : value,
    ),
    ...(categories !== undefined && {
      [isChips ? 'category_tree_chips' : 'category_tree_block']: categories,
    }),
  };
};

const reportFirstPage = (params: ItemListRequest, {items, meta, suggest}: ItemListAnswer) => {
  const q = params.foundIds ? 'image_search' : params.q;
  const isCorrected = !!suggest?.q;
  IvuAnalytics.filterEvent(
    {
      sid: (items ?? []).map(({sid}) => sid),
      'items-found': meta?.totalCount ?? 0,
      ...(q && {q: suggest?.q || q}),
      ...(q && isCorrected && {[suggest?.type === 'searchWithOr' ? 'pss_q' : 'raw_q']: q}),
      filters: toReportedFilters(params),
    },
    getInstance()?.getCurrentRoute(),
  );
};

/** The server tells of goods in an order of its own, and leaves out those that it doesn't know any more. */
const getFoundPage = async (
  api: Api,
  foundIds: readonly number[],
  page = 1,
  currency?: string,
): Promise<ApiResponse<ItemListAnswer>> => {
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
      meta: {currentPage: page, pageCount: Math.ceil(totalCount / perPage), perPage, totalCount},
    },
  };
};

/** Most lists come from the catalogue; others have a service of their own. */
function* askForPage(api: Api, params: ItemListRequest) {
  const {similarTo, accessoriesOf} = params;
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
  if (params.recommendedFor) {
    const uid = IvuAnalytics.ivuUid;
    return yield* call(api.getEmptySearchRecommendations, params.recommendedFor, uid, currency);
  }
  if (params.foundIds) {
    return yield* call(getFoundPage, api, params.foundIds, params.page, currency);
  }
  if (params.boxBarcode) {
    const response = yield* call(api.searchByBoxBarcode, params.boxBarcode, params.page, currency);
    // Nobody knows such a box: there is nothing to try again.
    return response.status === NOT_FOUND
      ? {ok: true as const, status: NOT_FOUND, data: {items: []}}
      : response;
  }
  const filterPage = yield* select(filterPageSelector);
  return yield* call(api.getItemList, {...params, filterPage, settlementId, currency});
}

export function* getCategoryItems(
  api: Api,
  {params}: ReturnType<typeof catalogActions.itemListRequest>,
) {
  const {itemListID, q, page = 1} = params;
  const response: ApiResponse<ItemListAnswer> = yield* askForPage(api, params);
  if (!response.ok) {
    const {problem, data} = response;
    yield* put(
      catalogActions.itemListFailure(
        {problem, errors: parseErrors(data?.fields ?? data)},
        itemListID,
      ),
    );
    return;
  }

  const {data = {}} = response;
  yield* put(catalogActions.itemListSuccess(data, itemListID));
  if ((yield* select(listStateSelector, itemListID)).answered === undefined) {
    // The list was closed meanwhile: its answer leads nowhere.
    return;
  }
  if (data.redirectTo) {
    yield* put(stuffActions.openUrl(data.redirectTo));
  } else {
    yield* put(categoryActions.setSubCategories(data.subCategories ?? [], itemListID));
    const ids = (data.items ?? []).map(({id}) => id);
    if (ids.length) {
      // Brings their statuses too.
      yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, listId: itemListID}));
    }
    params.onSuccess?.();
  }
  const {similarTo, accessoriesOf, recommendedFor, boxBarcode} = params;
  if (page !== 1 || similarTo || accessoriesOf || recommendedFor || boxBarcode) {
    return;
  }
  if (q && isSearchList(itemListID)) {
    if (!data.redirectTo) {
      yield* put(userActions.setSearchHistory(toHistoryEntry(q, data)));
    }
    logScreenView(`Поиск (${q})`);
    logScreen('Поиск');
  }
  if (!params.onSuccess) {
    reportFirstPage(params, data);
  }
}
