import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {BlockRecord} from 'App/api/records/block';
import {ORDERS_NAVIGATOR} from 'App/config/ordersNavigator';
import {type Fields, isRecord, toRecord, toRecords, toText} from 'App/helpers/server/coerce';
import {getErrorMessage, isClientError} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {type BlockListRequest, type BlockRows, blockActions} from 'App/store/block';
import {type BlockPage, type BlockPageName, blockPageActions} from 'App/store/blockPages';
import {catalogActions} from 'App/store/catalog';
import type {RootState} from 'App/store/rootReducer';
import {serverUrlSelector} from 'App/store/settings';
import {call, put, select} from 'typed-redux-saga';
import {cancelOnSignOut, every, latestPer} from './bindings';
import {toServerUrl} from './customRequests';

/**
 * Returns the number of rows that the server has to skip. Rows that were deleted on the server
 * don't count.
 */
const selectOffset = ({block}: RootState, {key, page, initialRowCount = 0}: BlockListRequest) => {
  const {items = [], refreshed}: BlockRows = block.lists[key] ?? {};
  const {list: deleted = []} = block.deletedIndexes[key] ?? {};
  // While the list reloads, continue after the rows that have already reloaded.
  const loaded = refreshed?.items?.length ?? items.length - deleted.length;
  return page === 1 ? initialRowCount : initialRowCount + loaded;
};

const getTexts = (records: Fields[], name: string) =>
  records.map(record => toText(record[name])).filter(Boolean);

/**
 * Reports the results of a search to analytics. Later pages are reported only if they contain
 * items.
 */
const reportSearch = (items: Fields[], {uri, page, searchRoute}: BlockListRequest) => {
  const sid = getTexts(items, 'itemSid').map(Number);
  if (searchRoute && (page === 1 || sid.length)) {
    const [, q = ''] = /\/search\/([^/]*)\//.exec(uri) ?? [];
    IvuAnalytics.filterEvent({q, sid, 'items-found': sid.length}, searchRoute);
  }
};

function* loadItems(items: Fields[], {itemsListId}: BlockListRequest) {
  const ids = getTexts(items, 'itemId');
  if (ids.length) {
    yield* put(catalogActions.itemsByIdsRequest(ids.join(','), itemsListId));
    yield* put(
      catalogActions.itemsDeliveryRequest({
        itemsId: ids,
        listId: itemsListId,
        // `itemsByIdsRequest` already loads the statuses.
        withoutStatus: true,
      }),
    );
  }
}

/** Returns the props of these rows. Each row contains them under the id of its template. */
const getProps = (rows: Fields[], templateId = '') =>
  rows.map(row => toRecord(toRecord(row[templateId]).props));

/** Loads the next rows of a server-driven list, or reloads the first ones. */
function* getBlockList(api: Api, request: ReturnType<typeof blockActions.blockListRequest>) {
  const {key, uri, params, page} = request;
  const address = toServerUrl(uri, yield* select(serverUrlSelector));
  const row_num_after = yield* select(selectOffset, request);
  const {ok, data} = yield* call(api.customGetRequest, address, {row_num_after, ...params});
  if (!(yield* select(({block}: RootState) => block.lists[key]?.pending))) {
    // The list was closed or has to reload from the start, so ignore the response.
    return;
  }
  if (!ok) {
    yield* put(blockActions.blockListFailure(key));
    return;
  }
  if (row_num_after !== (yield* select(selectOffset, request))) {
    // Load this page again, because a row was deleted in the meantime. The rows below it have moved
    // up, so one of them could be missing in this response.
    yield* put(request);
    return;
  }
  const rows = toRecords(isRecord(data) ? data.items : data);
  yield* put(blockActions.blockListSuccess({data: rows, key, reset: page === 1}));
  const items = getProps(rows ?? [], request.templateId);
  reportSearch(items, request);
  yield* loadItems(items, request);
}

type PageResponse = Promise<ApiResponse<{items?: BlockRecord[]}>>;
type PageCalls = {
  [Name in BlockPageName]: (
    api: Api,
    page: Extract<BlockPage, {name: Name}>,
    serverUrl: string,
  ) => PageResponse;
};

/** For pages that have an address instead of an API method. */
const getPageAt = (api: Api, uri: string, serverUrl: string) =>
  api.customGetRequest(toServerUrl(uri, serverUrl)) as PageResponse;

const getHistory =
  (name: keyof typeof ORDERS_NAVIGATOR) =>
  (api: Api, {query}: {query?: string}, serverUrl: string) => {
    const {uri, searchBarUri} = ORDERS_NAVIGATOR[name];
    const address = query ? searchBarUri.replace('{value}', () => encodeURIComponent(query)) : uri;
    return getPageAt(api, address, serverUrl);
  };

const pageCalls: PageCalls = {
  BonusInfo: api => api.getBonusInfo(),
  Check: (api, {checkId}) => api.getCheck(checkId),
  GoodsOrderHistory: getHistory('GoodsOrderHistory'),
  ItemsNotIncluded: (api, {orderId}) => api.getNotInOrderItems(orderId),
  Login: api => api.getLoginData(),
  NotInStockOrderItems: (api, {uri}, serverUrl) => getPageAt(api, uri, serverUrl),
  OrderDone: (api, {orderId, isPushAllowed}) => api.getOrderData(orderId, isPushAllowed),
  OrderHistory: getHistory('OrderHistory'),
  OrderInfo: (api, {orderId}) => api.getOrderById(orderId),
  OrganizerProfile: (api, {organizerId}) => api.getJpOrganizerById(organizerId),
  WaitingList: (api, {sort}) => api.getWaitingList(sort),
};

function* getBlockPage(api: Api, {page}: ReturnType<typeof blockPageActions.blockPageRequest>) {
  const loadPage = pageCalls[page.name] as PageCalls[BlockPageName];
  const response = yield* call(loadPage, api, page as never, yield* select(serverUrlSelector));
  const {ok, data} = response;
  const blocks = ok && data ? toRecords(data.items ?? []) : undefined;
  if (blocks) {
    yield* put(blockPageActions.blockPageSuccess(page, blocks));
    return;
  }
  // Show the server's message only if it has rejected the request. For a lost session, the app has
  // its own message.
  const isExplained = isClientError(response) && response.status !== 401;
  const message = isExplained ? getErrorMessage(data) : undefined;
  yield* put(blockPageActions.blockPageFailure(page, message));
}

/**
 * Returns the visible page if these search results belong on it. `historyId` is the id of the order
 * history that was searched. Without it, the results are the sold-out items of a repeated order.
 */
const findResultsPage = (historyId?: string): BlockPage | undefined => {
  const {name, params} = getInstance()?.getCurrentRoute() ?? {};
  const {query, uri} = toRecord(params);
  if (name === 'NotInStockOrderItems' && !historyId) {
    return {name, uri: toText(uri)};
  }
  const isHistory = name === 'OrderHistory' || name === 'GoodsOrderHistory';
  if (isHistory && ORDERS_NAVIGATOR[name].id === historyId && query) {
    return {name, query: toText(query)};
  }
  return undefined;
};

/** Shows search results. Ignores them if the user has left the page in the meantime. */
function* showFound(
  _api: Api,
  {
    data,
    ...found
  }: ReturnType<typeof blockPageActions.historyFound | typeof blockPageActions.soldOutFound>,
) {
  const historyId = 'key' in found ? found.key : undefined;
  const page = findResultsPage(historyId);
  const blocks = toRecords(data);
  if (page && blocks) {
    yield* put(blockPageActions.blockPageSuccess(page, blocks));
  }
}

export const blockBindings = [
  cancelOnSignOut(
    every(blockPageActions.historyFound, showFound),
    every(blockPageActions.soldOutFound, showFound),
    latestPer(blockActions.blockListRequest, ({key}) => key, getBlockList),
    latestPer(blockPageActions.blockPageRequest, ({page}) => JSON.stringify(page), getBlockPage),
  ),
];
