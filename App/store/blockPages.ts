import type {BlockRecord} from 'App/api/records/block';
import {ORDERS_NAVIGATOR} from 'App/config/ordersNavigator';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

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
  OrderDone: {orderId: number; isPushAllowed: boolean};
  /** All orders, or those that were found. */
  OrderHistory: {query?: string};
  OrderInfo: {orderId: number};
  WaitingList: {sort?: string};
};
export type BlockPage = {
  [Name in BlockPageName]: {name: Name} & BlockPageParams[Name];
}[BlockPageName];

type PageState = {
  /** They stay while newer ones load, and when these fail. */
  blocks?: BlockRecord[];
  isLoading?: boolean;
  hasFailed?: boolean;
  /** What the server has said to it. */
  message?: string;
};

/** By what was asked for. */
export type BlockPagesState = Partial<Record<string, PageState>>;

export const INITIAL_STATE: BlockPagesState = {};

export const blockPageActions = createActions({
  blockPageRequest: (page: BlockPage) => ({page}),
  blockPageSuccess: (page: BlockPage, blocks: BlockRecord[]) => ({page, blocks}),
  blockPageFailure: (page: BlockPage, message?: string) => ({page, message}),
  /** Servers name it for a request whose answer takes the place of a history's blocks. */
  orderHistoryBlocks: (data: BlockRecord[], key: string) => ({data, key}),
});

const HISTORIES = ['OrderHistory', 'GoodsOrderHistory'] as const;

const toKey = (page: BlockPage) => JSON.stringify(page);

const changePage = (state: BlockPagesState, page: BlockPage, change: PageState) => ({
  ...state,
  [toKey(page)]: {...state[toKey(page)], ...change},
});

export const reducer = createReducer<BlockPagesState, ActionsOf<typeof blockPageActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    BLOCK_PAGE_REQUEST: (state, {page}) =>
      changePage(state, page, {isLoading: true, hasFailed: false}),
    BLOCK_PAGE_SUCCESS: (state, {page, blocks}) =>
      changePage(state, page, {blocks, isLoading: false}),
    BLOCK_PAGE_FAILURE: (state, {page, message}) =>
      changePage(state, page, {isLoading: false, hasFailed: true, message}),
    ORDER_HISTORY_BLOCKS: (state, {data, key}) => {
      const name = HISTORIES.find(history => ORDERS_NAVIGATOR[history].id === key);
      return name ? changePage(state, {name}, {blocks: data}) : state;
    },
  },
);

export const selectBlockPage = ({blockPages}: RootState, page: BlockPage): PageState | undefined =>
  blockPages[toKey(page)];
