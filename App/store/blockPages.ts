import type {BlockRecord} from 'App/api/records/block';
import {Constants} from 'App/config/Constants';
import {ORDERS_NAVIGATOR} from 'App/config/ordersNavigator';
import {toRecords} from 'App/helpers/server/coerce';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

/**
 * Name of a page that the server composes from blocks. `BlockPageParams` lists the params of its
 * request.
 */
export type BlockPageName = keyof BlockPageParams;
type BlockPageParams = {
  BonusInfo: object;
  /** One invoice of an order. */
  Check: {checkId: number};
  GoodsOrderHistory: {query?: string};
  /** Items that sold out before the order was packed. */
  ItemsNotIncluded: {orderId: number};
  Login: object;
  /** Sold-out items of an order that the user repeats. The order's page provides the `uri`. */
  NotInStockOrderItems: {uri: string};
  /** Organiser of joint purchases. */
  OrganizerProfile: {organizerId: number};
  OrderDone: {orderId: number; isPushAllowed: boolean};
  /** All orders, or only the search results for `query`. */
  OrderHistory: {query?: string};
  OrderInfo: {orderId: number};
  WaitingList: {sort?: string};
};
export type BlockPage = {
  [Name in BlockPageName]: {name: Name} & BlockPageParams[Name];
}[BlockPageName];

type PageQuery = Query<BlockRecord[]> & {
  /** The server's explanation of an error. */
  message?: string;
};

/** Keyed by the page's name and params (`toKey`). */
type BlockPagesState = Partial<Record<string, PageQuery>>;

export const INITIAL_STATE: BlockPagesState = {};

export const blockPageActions = createActions(
  {
    blockPageRequest: (page: BlockPage, queryKey: string) => ({page, queryKey}),
    blockPageSuccess: (page: BlockPage, blocks: BlockRecord[]) => ({page, blocks}),
    blockPageFailure: (page: BlockPage, message?: string) => ({page, message}),
    /**
     * Replaces the blocks of the order history with the id `key`. Dispatched by server-driven
     * blocks, with the response to their request.
     */
    orderHistoryBlocks: (data: unknown, key: string) => ({data, key}),
    /**
     * Shows search results in the order history with the id `key`. Dispatched by server-driven
     * blocks, with the response to their request.
     */
    historyFound: (data: unknown, key: string) => ({data, key}),
    /**
     * Shows the sold-out items of a repeated order. Dispatched by server-driven blocks, with the
     * response to their request.
     */
    soldOutFound: (data: unknown) => ({data}),
  },
  {historyFound: 'SEARCH_ITEM_LIST_SUCCESS', soldOutFound: 'NOT_IN_STOCK_ORDER_ITEMS'},
);

const HISTORIES = ['OrderHistory', 'GoodsOrderHistory'] as const;

const toKey = (page: BlockPage) => JSON.stringify(page);

const changePage = (
  state: BlockPagesState,
  page: BlockPage,
  change: (query: PageQuery) => PageQuery,
) => ({...state, [toKey(page)]: change(state[toKey(page)] ?? {})});

export const reducer = createReducer<BlockPagesState, ActionsOf<typeof blockPageActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),
    BLOCK_PAGE_REQUEST: (state, {page, queryKey}) =>
      changePage(state, page, query => startQuery(query, queryKey)),
    // The results of `historyFound` and `soldOutFound` arrive without a `blockPageRequest`, so
    // there is no `pendingKey`. Keep `loadedKey` then, so that the page doesn't load again.
    BLOCK_PAGE_SUCCESS: (state, {page, blocks}) =>
      changePage(state, page, ({pendingKey, loadedKey}) => ({
        loadedKey: pendingKey ?? loadedKey,
        data: blocks,
      })),
    BLOCK_PAGE_FAILURE: (state, {page, message}) =>
      changePage(state, page, query => ({...failQuery(query), message})),
    ORDER_HISTORY_BLOCKS: (state, {data, key}) => {
      const name = HISTORIES.find(history => ORDERS_NAVIGATOR[history].id === key);
      const blocks = toRecords(data);
      return name && blocks
        ? changePage(state, {name}, query => ({...query, data: blocks}))
        : state;
    },
  },
);

export const selectBlockPage = ({blockPages}: RootState, page: BlockPage): PageQuery =>
  blockPages[toKey(page)] ?? Constants.object;
