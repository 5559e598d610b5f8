import type {HomeBlock} from 'App/api/records/banner';
import type {CategoryRecord} from 'App/api/records/catalog';
import type {SubCategory} from 'App/api/records/itemList';
import {withoutKeys} from 'App/helpers/collections';
import {type ActionsOf, createActions, createReducer} from './actions';
import {
  changeEntries,
  failPage,
  getLatestList,
  markStale,
  type PagedList,
  requestPage,
  STALE,
  storeUncountedPage,
} from './pagedList';
import type {RootState} from './rootReducer';
import {onSignOut, type SignOut} from './signOut';

type Id = number | string;

type CategoryState = {
  homeBlocks: PagedList<HomeBlock>;
  /** Keyed by the id of the item list. */
  subCategoriesMap: Record<string, SubCategory[]>;
  /** Keyed by the category's id. A category that has failed to load is an empty object. */
  promoCategories: Record<string, Partial<CategoryRecord>>;
};

export const INITIAL_STATE: CategoryState = {
  homeBlocks: {},
  subCategoriesMap: {},
  promoCategories: {},
};

/** Query key of the home page at startup, before the city and the user are known. */
export const INITIAL_HOME_KEY = 'start';

export const categoryActions = createActions({
  /**
   * Loads the blocks after row `row_num`.
   * - `reset` replaces the loaded blocks.
   * - `isCheckOrderReadyWidget` replaces them only if the user's orders have changed.
   * - `isInBackground` is for reloads that the user hasn't requested: the user keeps their place on
   *   the page and sees no error.
   */
  homeBlocksRequest: (fields: {
    row_num?: number;
    reset?: boolean;
    isCheckOrderReadyWidget?: boolean;
    isInBackground?: boolean;
    queryKey?: string;
  }) => fields,
  homeBlocksSuccess: (data: HomeBlock[], reset?: boolean) => ({data, reset}),
  homeBlocksFailure: () => undefined,
  /** The user has no orders to pay or pick up any more. */
  removeHomeOrders: () => undefined,
  /**
   * The city and the user are known now. `queryKey` replaces `INITIAL_HOME_KEY`, so that the page
   * doesn't load again.
   */
  homeAudienceKnown: (queryKey: string) => ({queryKey}),

  setSubCategories: (data: SubCategory[], itemListID: string) => ({data, itemListID}),
  clearSubCategory: (itemListID: string) => ({itemListID}),
  categoryByIdRequest: (categoryId: Id) => ({categoryId}),
  categoryByIdSuccess: (data: Partial<CategoryRecord>, categoryId: Id) => ({data, categoryId}),
});

/** Type of the block with the orders that the user can pay or pick up. */
export const ORDERS_BLOCK = 'OrderReadyWidget';

/**
 * Empties the orders block instead of removing it. Without the block, the content below would move,
 * and the user could lose their place.
 */
const withoutOrders = (state: CategoryState): CategoryState => ({
  ...state,
  homeBlocks: changeEntries(state.homeBlocks, blocks =>
    blocks.map(block => (block.type === ORDERS_BLOCK ? {...block, data: []} : block)),
  ),
});

/**
 * A response to a background request shows that the server is reachable, so a page that has failed
 * to load becomes stale and loads again.
 */
const retryFailedPage = (before: CategoryState, state: CategoryState): CategoryState =>
  before.homeBlocks.failure ? {...state, homeBlocks: markStale(state.homeBlocks)} : state;

export const reducer = createReducer<CategoryState, ActionsOf<typeof categoryActions> | SignOut>(
  INITIAL_STATE,
  {
    // Remove the user's orders, because the next user must not see them. The rest of the page is
    // public.
    ...onSignOut(withoutOrders),
    REMOVE_HOME_ORDERS: state => retryFailedPage(state, withoutOrders(state)),

    HOME_BLOCKS_REQUEST: (state, {reset, queryKey, isCheckOrderReadyWidget, isInBackground}) => {
      const page = reset ? 1 : (getLatestList(state.homeBlocks).meta?.currentPage ?? 0) + 1;
      // Show no loading state for requests in the background.
      return isCheckOrderReadyWidget || isInBackground
        ? state
        : {
            ...state,
            homeBlocks: requestPage(state.homeBlocks, {queryKey: queryKey ?? STALE, page}),
          };
    },
    HOME_BLOCKS_SUCCESS: (state, {data, reset = false}) =>
      retryFailedPage(state, {
        ...state,
        homeBlocks: storeUncountedPage(state.homeBlocks, data, reset),
      }),
    HOME_AUDIENCE_KNOWN: ({homeBlocks, ...state}, {queryKey}) => {
      const {pending, loadedKey, failure} = homeBlocks;
      return {
        ...state,
        homeBlocks: {
          ...homeBlocks,
          pending: pending?.key === INITIAL_HOME_KEY ? {...pending, key: queryKey} : pending,
          loadedKey: loadedKey === INITIAL_HOME_KEY ? queryKey : loadedKey,
          failure: failure && {...failure, key: queryKey},
        },
      };
    },
    HOME_BLOCKS_FAILURE: state => ({...state, homeBlocks: failPage(state.homeBlocks)}),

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
  },
);

/** Orders that the user can pay or pick up. */
export const OrderReadyWidgetSelector = ({category}: RootState) =>
  category.homeBlocks.items?.find(({type}) => type === ORDERS_BLOCK)?.data;
export const subCategoriesMapSelector = ({category}: RootState, itemListID: string) =>
  category.subCategoriesMap[itemListID];
/** Undefined until the category has loaded or failed to load. */
export const promoCategorySelector = (
  {category}: RootState,
  categoryId?: Id,
): Partial<CategoryRecord> | undefined => category.promoCategories[categoryId ?? ''];
