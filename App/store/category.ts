import type {HomeBlock} from 'App/api/records/banner';
import type {CategoryRecord} from 'App/api/records/catalog';
import type {Item} from 'App/api/records/item';
import type {SubCategory} from 'App/api/records/itemList';
import type {
  OurTrademarksGroup,
  PageBlock,
  ProductBlocks,
  Trademark,
  TrademarkListItem,
  TrademarkPage,
} from 'App/api/records/trademark';
import {withoutKeys} from 'App/helpers/collections';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import type {SignOut} from './signOut';

type Id = number | string;
/** By the block's id. */
type BlockItems = Record<string, Item[]>;

/** The pages that the server composes, and the trademarks. */
export type CategoryState = {
  homeBlocks: HomeBlock[];
  /** The catalogue tab. */
  homeCatalogBlocks: PageBlock[] | null;
  homeCategoryProductBlocks: BlockItems;
  /** True at first: the home page opens with its skeleton. */
  fetchingHome: boolean;
  fetchingBlockHomeCategories: boolean;
  fetchingTrademarkPage: boolean;
  /** By the item list's id. */
  subCategoriesMap: Record<string, SubCategory[]>;
  /** By the category's id. Empty where the server doesn't tell. */
  promoCategories: Record<string, Partial<CategoryRecord>>;
  trademarks: TrademarkListItem[];
  ourTrademarks: OurTrademarksGroup[];
  trademarksCount: number | null;
  searchTrademarks: TrademarkListItem[];
  fetchingTrademarks: boolean;
  /** By the trademark's id. */
  trademarksInfo: Record<string, Trademark>;
  trademarksPage: Record<string, TrademarkPage>;
  /** The home page failed to load. */
  error?: true | null;
  fetchingTrademark?: boolean;
};

export const INITIAL_STATE: CategoryState = {
  homeBlocks: [],
  homeCatalogBlocks: null,
  homeCategoryProductBlocks: {},
  fetchingHome: true,
  fetchingBlockHomeCategories: false,
  fetchingTrademarkPage: false,
  subCategoriesMap: {},
  promoCategories: {},
  trademarks: [],
  ourTrademarks: [],
  trademarksCount: null,
  searchTrademarks: [],
  fetchingTrademarks: false,
  trademarksInfo: {},
  trademarksPage: {},
};

export const categoryActions = createActions({
  /** The blocks after a row. With `isCheckOrderReadyWidget` they count only if the user's orders changed. */
  homeBlocksRequest: (
    fields: {row_num?: number; reset?: boolean; isCheckOrderReadyWidget?: boolean} = {},
  ) => fields,
  homeBlocksSuccess: (data: HomeBlock[], reset?: boolean) => ({data, reset}),
  homeBlocksFailure: (withoutError?: boolean) => ({withoutError}),

  homeCategoryBlocksRequest: () => undefined,
  homeCategoryBlocksSuccess: (data: PageBlock[]) => ({data}),
  homeCategoryBlocksFailure: () => undefined,
  homeCategoryProductBlocksRequest: (listId?: string) => ({listId}),
  homeCategoryProductBlocksSuccess: (data: ProductBlocks) => ({data}),

  setSubCategories: (data: SubCategory[], itemListID: string) => ({data, itemListID}),
  clearSubCategory: (itemListID: string) => ({itemListID}),
  categoryByIdRequest: (categoryId: Id) => ({categoryId}),
  categoryByIdSuccess: (data: Partial<CategoryRecord>, categoryId: Id) => ({data, categoryId}),

  trademarksRequest: (fields: {page?: number; isExclusive?: boolean | null; name?: string} = {}) =>
    fields,
  trademarksSuccess: (fields: {data: TrademarkListItem[]; name?: string; reset?: boolean}) =>
    fields,
  trademarksFailure: () => undefined,
  ourTrademarksRequest: () => undefined,
  ourTrademarksSuccess: (data: {trademarks?: OurTrademarksGroup[]}) => ({data}),
  ourTrademarksFailure: () => undefined,
  trademarksStatsRequest: () => undefined,
  trademarksStatsSuccess: (data: {count?: number}) => ({data}),
  trademarksStatsFailure: () => undefined,
  clearTrademarks: () => undefined,
  clearSearchTrademarks: () => undefined,
  trademarkRequest: (trademarkId: Id) => ({trademarkId}),
  trademarkSuccess: (data: Partial<Trademark>) => ({data}),
  trademarkFailure: () => undefined,
  trademarkPageRequest: (trademarkId: Id) => ({trademarkId}),
  trademarkPageSuccess: (data: Partial<TrademarkPage>) => ({data}),
  trademarkPageFailure: () => undefined,
  clearTrademarkInfo: (trademarkId: Id) => ({trademarkId}),
});

/** The block with the orders that can be paid or picked up. */
export const ORDERS_BLOCK = 'OrderReadyWidget';

/** An empty page is the end. */
const addHomeBlocks = (loaded: HomeBlock[], page: HomeBlock[]): HomeBlock[] => {
  const last = loaded.at(-1);
  return page.length === 0 && last
    ? loaded.with(-1, {...last, isLast: true})
    : [...loaded, ...page];
};

/** The user's orders don't stay for the next user; the rest of the page is everybody's. */
const signOut = (state: CategoryState): CategoryState => ({
  ...state,
  homeBlocks: state.homeBlocks.filter(({type}) => type !== ORDERS_BLOCK),
});

const startedTrademarks = (state: CategoryState): CategoryState => ({
  ...state,
  fetchingTrademarks: true,
});
const endedTrademarks = (state: CategoryState): CategoryState => ({
  ...state,
  fetchingTrademarks: false,
});

export const reducer = createReducer<CategoryState, ActionsOf<typeof categoryActions> | SignOut>(
  INITIAL_STATE,
  {
    LOGOUT_SUCCESS: signOut,
    LOGOUT_FAILURE: signOut,

    HOME_BLOCKS_REQUEST: state => ({...state, fetchingHome: true}),
    HOME_BLOCKS_SUCCESS: (state, {data, reset}) => ({
      ...state,
      homeBlocks: reset ? data : addHomeBlocks(state.homeBlocks, data),
      fetchingHome: false,
      error: null,
    }),
    HOME_BLOCKS_FAILURE: (state, {withoutError}) => ({
      ...state,
      fetchingHome: false,
      error: withoutError ? null : true,
    }),

    HOME_CATEGORY_BLOCKS_REQUEST: state => ({...state, fetchingBlockHomeCategories: true}),
    HOME_CATEGORY_BLOCKS_SUCCESS: (state, {data}) => ({
      ...state,
      homeCatalogBlocks: data,
      fetchingBlockHomeCategories: false,
    }),
    HOME_CATEGORY_BLOCKS_FAILURE: state => ({...state, fetchingBlockHomeCategories: false}),
    HOME_CATEGORY_PRODUCT_BLOCKS_SUCCESS: (state, {data: {blocks = {}}}) => ({
      ...state,
      homeCategoryProductBlocks: blocks,
    }),

    SET_SUB_CATEGORIES: (state, {data, itemListID}) => ({
      ...state,
      subCategoriesMap: {...state.subCategoriesMap, [itemListID]: data},
    }),
    CLEAR_SUB_CATEGORY: (state, {itemListID}) => ({
      ...state,
      subCategoriesMap: withoutKeys(state.subCategoriesMap, itemListID),
    }),
    CATEGORY_BY_ID_SUCCESS: (state, {data, categoryId}) => ({
      ...state,
      promoCategories: {
        ...state.promoCategories,
        [categoryId]: {...state.promoCategories[categoryId], ...data},
      },
    }),

    TRADEMARKS_REQUEST: startedTrademarks,
    TRADEMARKS_SUCCESS: (state, {data, name, reset}) => {
      const list = name ? 'searchTrademarks' : 'trademarks';
      return {
        ...state,
        [list]: reset ? data : [...state[list], ...data],
        fetchingTrademarks: false,
      };
    },
    TRADEMARKS_FAILURE: endedTrademarks,
    OUR_TRADEMARKS_REQUEST: startedTrademarks,
    OUR_TRADEMARKS_SUCCESS: (state, {data: {trademarks = []}}) => ({
      ...state,
      ourTrademarks: trademarks,
      fetchingTrademarks: false,
    }),
    OUR_TRADEMARKS_FAILURE: endedTrademarks,
    TRADEMARKS_STATS_REQUEST: startedTrademarks,
    TRADEMARKS_STATS_SUCCESS: (state, {data: {count = null}}) => ({
      ...state,
      trademarksCount: count,
      fetchingTrademarks: false,
    }),
    TRADEMARKS_STATS_FAILURE: endedTrademarks,
    CLEAR_TRADEMARKS: state => ({
      ...state,
      trademarks: INITIAL_STATE.trademarks,
      ourTrademarks: INITIAL_STATE.ourTrademarks,
      trademarksCount: null,
    }),
    CLEAR_SEARCH_TRADEMARKS: state => ({
      ...state,
      searchTrademarks: INITIAL_STATE.searchTrademarks,
    }),
    TRADEMARK_REQUEST: state => ({...state, fetchingTrademark: true}),
    TRADEMARK_SUCCESS: (state, {data: {id, ...trademark}}) => ({
      ...state,
      trademarksInfo: id
        ? {...state.trademarksInfo, [id]: {id, ...trademark}}
        : state.trademarksInfo,
      fetchingTrademark: false,
    }),
    TRADEMARK_FAILURE: state => ({...state, fetchingTrademark: false}),
    TRADEMARK_PAGE_REQUEST: state => ({...state, fetchingTrademarkPage: true}),
    TRADEMARK_PAGE_SUCCESS: (state, {data: {id, ...page}}) => ({
      ...state,
      trademarksPage: id ? {...state.trademarksPage, [id]: {id, ...page}} : state.trademarksPage,
      fetchingTrademarkPage: false,
    }),
    TRADEMARK_PAGE_FAILURE: state => ({...state, fetchingTrademarkPage: false}),
    CLEAR_TRADEMARK_INFO: (state, {trademarkId}) => ({
      ...state,
      trademarksInfo: withoutKeys(state.trademarksInfo, trademarkId),
      trademarksPage: withoutKeys(state.trademarksPage, trademarkId),
    }),
  },
);

/** The user's orders that can be paid or picked up. */
export const OrderReadyWidgetSelector = ({category}: RootState) =>
  category.homeBlocks.find(({type}) => type === ORDERS_BLOCK)?.data;
export const subCategoriesMapSelector = ({category}: RootState, itemListID: string) =>
  category.subCategoriesMap[itemListID];
export const isEmptySubCategoriesSelector = (state: RootState, itemListID: string) =>
  !subCategoriesMapSelector(state, itemListID)?.length;
/** Undefined until the server has told. */
export const promoCategorySelector = (
  {category}: RootState,
  categoryId?: Id,
): Partial<CategoryRecord> | undefined => category.promoCategories[categoryId ?? ''];
