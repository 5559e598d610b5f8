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

/** The pages that the server composes. */
export type CategoryState = {
  homeBlocks: PagedList<HomeBlock>;
  /** By the item list's id. */
  subCategoriesMap: Record<string, SubCategory[]>;
  /** By the category's id. Empty where the server doesn't tell. */
  promoCategories: Record<string, Partial<CategoryRecord>>;
};

export const INITIAL_STATE: CategoryState = {
  homeBlocks: {},
  subCategoriesMap: {},
  promoCategories: {},
};

/** The question of the home page at the start, when the app doesn't know yet for whom it asks. */
export const INITIAL_HOME_KEY = 'start';

export const categoryActions = createActions({
  /**
   * The blocks after a row; with `reset` they take the place of those that are there. With
   * `isCheckOrderReadyWidget` they do so only if the user's orders have changed. With `isInBackground` the buyer
   * hasn't asked for them: he keeps his place, and hears of no failure.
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
  /** The last of the user's orders is over. */
  homeOrdersGone: () => undefined,
  /** It is known by now for whom the page was asked at the start. */
  homeAudienceKnown: (queryKey: string) => ({queryKey}),

  setSubCategories: (data: SubCategory[], itemListID: string) => ({data, itemListID}),
  clearSubCategory: (itemListID: string) => ({itemListID}),
  categoryByIdRequest: (categoryId: Id) => ({categoryId}),
  categoryByIdSuccess: (data: Partial<CategoryRecord>, categoryId: Id) => ({data, categoryId}),
});

/** The block with the orders that can be paid or picked up. */
export const ORDERS_BLOCK = 'OrderReadyWidget';

/** The orders' block stays, but empty: if a block above what the buyer sees went, he might lose his place. */
const withoutOrders = (state: CategoryState): CategoryState => ({
  ...state,
  homeBlocks: changeEntries(state.homeBlocks, blocks =>
    blocks.map(block => (block.type === ORDERS_BLOCK ? {...block, data: []} : block)),
  ),
});

/** An answer to a request in the background shows that the server can be reached: a page that failed is due again. */
const withFailedDue = (before: CategoryState, state: CategoryState): CategoryState =>
  before.homeBlocks.failure ? {...state, homeBlocks: markStale(state.homeBlocks)} : state;

export const reducer = createReducer<CategoryState, ActionsOf<typeof categoryActions> | SignOut>(
  INITIAL_STATE,
  {
    // The user's orders don't stay for the next user; the rest of the page is everybody's.
    ...onSignOut(withoutOrders),
    HOME_ORDERS_GONE: state => withFailedDue(state, withoutOrders(state)),

    HOME_BLOCKS_REQUEST: (state, {reset, queryKey, isCheckOrderReadyWidget, isInBackground}) => {
      const page = reset ? 1 : (getLatestList(state.homeBlocks).meta?.currentPage ?? 0) + 1;
      return isCheckOrderReadyWidget || isInBackground
        ? state
        : {
            ...state,
            homeBlocks: requestPage(state.homeBlocks, {queryKey: queryKey ?? STALE, page}),
          };
    },
    HOME_BLOCKS_SUCCESS: (state, {data, reset = false}) =>
      withFailedDue(state, {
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

/** The user's orders that can be paid or picked up. */
export const OrderReadyWidgetSelector = ({category}: RootState) =>
  category.homeBlocks.items?.find(({type}) => type === ORDERS_BLOCK)?.data;
export const subCategoriesMapSelector = ({category}: RootState, itemListID: string) =>
  category.subCategoriesMap[itemListID];
/** Undefined until the server has told. */
export const promoCategorySelector = (
  {category}: RootState,
  categoryId?: Id,
): Partial<CategoryRecord> | undefined => category.promoCategories[categoryId ?? ''];
