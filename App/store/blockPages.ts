import type {BlockRecord} from 'App/api/records/block';
import {Constants} from 'App/config/Constants';
import {ORDERS_NAVIGATOR} from 'App/config/ordersNavigator';
import {toRecords} from 'App/helpers/server/coerce';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

/** The pages that a server composes, and what each is asked for with. */
export type BlockPageName = keyof BlockPageParams;
type BlockPageParams = {
  BonusInfo: object;
  /** One invoice of an order. */
  Check: {checkId: number};
  GoodsOrderHistory: {query?: string};
  /** What was sold out before the order could be packed. */
  ItemsNotIncluded: {orderId: number};
  Login: object;
  /** What is sold out of an order that is repeated. Its address comes from the order's page. */
  NotInStockOrderItems: {uri: string};
  /** Of joint purchases. */
  OrganizerProfile: {organizerId: number};
  OrderDone: {orderId: number; isPushAllowed: boolean};
  /** All orders, or those that were found. */
  OrderHistory: {query?: string};
  OrderInfo: {orderId: number};
  WaitingList: {sort?: string};
};
export type BlockPage = {
  [Name in BlockPageName]: {name: Name} & BlockPageParams[Name];
}[BlockPageName];

type PageQuery = Query<BlockRecord[]> & {
  /** The server's explanation of a failure. */
  message?: string;
};

/** By the page that was asked for, with its params (`toKey`). */
export type BlockPagesState = Partial<Record<string, PageQuery>>;

export const INITIAL_STATE: BlockPagesState = {};

export const blockPageActions = createActions(
  {
    blockPageRequest: (page: BlockPage, queryKey: string) => ({page, queryKey}),
    blockPageSuccess: (page: BlockPage, blocks: BlockRecord[]) => ({page, blocks}),
    blockPageFailure: (page: BlockPage, message?: string) => ({page, message}),
    /** The server names this action in a request that it describes: the answer replaces the blocks of a history. */
    orderHistoryBlocks: (data: unknown, key: string) => ({data, key}),
    /** The same for what a search in a history has found; `key` names the history. */
    historyFound: (data: unknown, key: string) => ({data, key}),
    /** The same for what is sold out of an order that is repeated. */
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
    // A page also comes without a `blockPageRequest`, such as what a search in a history has found.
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
