import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logScreen, logScreenView} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemListResponse} from 'App/api/records/itemList';
import type {SearchHistoryEntry} from 'App/api/records/user';
import {getDeliveriesId} from 'App/helpers/item/itemLists';
import {parseErrors} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {type ItemListRequest, isSearchList, selectPagedItems} from 'App/store/catalog/itemLists';
import {categoryActions} from 'App/store/category';
import {userActions} from 'App/store/user';
import {mapValues} from 'es-toolkit/object/mapValues';
import {put, select} from 'typed-redux-saga';
import {fetchListPage} from './fetchListPage';

/** Entry for the search history. If the search has found only one item, the entry is that item. */
const toHistoryEntry = (
  query: string,
  {items = [], suggest}: ItemListResponse,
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

/**
 * Selected filters in the format for analytics. It includes how a range was set and where a
 * category was selected.
 */
const toReportedFilters = ({selectedFilters, isChips}: ItemListRequest) => {
  const {rangeFilters} = IvuAnalytics;
  const filters = mapValues(selectedFilters ?? {}, (value, key) =>
    rangeFilters[key] ? {value, type: rangeFilters[key]} : value,
  );
  const categories = selectedFilters?.category_tree;
  if (categories === undefined) {
    return filters;
  }
  const categoryField = isChips ? 'category_tree_chips' : 'category_tree_block';
  return {...filters, [categoryField]: categories};
};

/**
 * Whether to report this page to analytics. All pages of favourites and photo searches are
 * reported, but only the first page of other lists. A comparison is reported only when it loads for
 * the first time.
 */
const isReported = (
  {page = 1, isWish, foundIds, comparisonId, onSuccess}: ItemListRequest,
  wasLoaded: boolean,
) => !onSuccess && (page === 1 || isWish || !!foundIds) && !(comparisonId && wasLoaded);

/** Search query in the format for analytics. Empty for a list that isn't a search. */
const toReportedQuery = (
  {foundIds, q}: ItemListRequest,
  {suggest}: ItemListResponse,
): Record<string, string> => {
  const typed = foundIds ? 'image_search' : q;
  if (!typed) {
    return {};
  }
  if (!suggest?.q) {
    return {q: typed};
  }
  // For a corrected query, also report what the user typed. The field name says how the server has
  // corrected the query.
  const typedField = suggest.type === 'searchWithOr' ? 'pss_q' : 'raw_q';
  return {q: suggest.q, [typedField]: typed};
};

const reportPage = (params: ItemListRequest, data: ItemListResponse) => {
  const {items, meta} = data;
  IvuAnalytics.filterEvent(
    {
      sid: (items ?? []).map(({sid}) => sid),
      'items-found': meta?.totalCount ?? items?.length ?? 0,
      // A comparison contains the items of one category, and has the id of that category.
      ...(params.comparisonId && {category_tree: params.comparisonId}),
      ...toReportedQuery(params, data),
      filters: toReportedFilters(params),
    },
    getInstance()?.getCurrentRoute(),
  );
};

/** Parameters of lists that are neither added to the search history nor reported to analytics. */
const SECONDARY_SOURCES = [
  'similarTo',
  'accessoriesOf',
  'recommendedFor',
  'boxBarcode',
  'sids',
] as const;

function* loadPageDetails(data: ItemListResponse, listId: string) {
  yield* put(categoryActions.setSubCategories(data.subCategories ?? [], listId));
  const ids = getDeliveriesId(null, data.items ?? []);
  if (ids.length) {
    // This also loads the items' statuses.
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, listId}));
  }
}

function* recordSearch(query: string, data: ItemListResponse) {
  if (!data.redirectTo) {
    yield* put(userActions.setSearchHistory(toHistoryEntry(query, data)));
  }
  logScreenView(`Поиск (${query})`);
  logScreen('Поиск');
}

/** `wasLoaded`: whether the list had already loaded before this request. */
function* recordVisit(params: ItemListRequest, data: ItemListResponse, wasLoaded: boolean) {
  const {itemListID, q, page = 1} = params;
  if (SECONDARY_SOURCES.some(source => params[source])) {
    return;
  }
  if (page === 1 && q && isSearchList(itemListID)) {
    yield* recordSearch(q, data);
  }
  if (isReported(params, wasLoaded)) {
    reportPage(params, data);
  }
}

/** Loads a page of any item list, not only of a category. */
export function* getCategoryItems(
  api: Api,
  {params}: ReturnType<typeof catalogActions.itemListRequest>,
) {
  const {itemListID} = params;
  const wasLoaded = (yield* select(selectPagedItems, itemListID)).loadedKey !== undefined;
  const response: ApiResponse<ItemListResponse> = yield* fetchListPage(api, params);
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
  if ((yield* select(selectPagedItems, itemListID)).loadedKey === undefined) {
    // The list was closed in the meantime, so ignore the response.
    return;
  }
  // With `redirectTo`, the app opens another page instead of this list, so the list needs no more
  // data.
  if (!data.redirectTo) {
    yield* loadPageDetails(data, itemListID);
    params.onSuccess?.();
  }
  yield* recordVisit(params, data, wasLoaded);
}
