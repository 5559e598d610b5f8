import type {HomeBlock} from 'App/api/records/banner';
import type {CategoryRecord} from 'App/api/records/catalog';
import type {SubCategory} from 'App/api/records/itemList';
import {withoutKeys} from 'App/helpers/collections';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import type {SignOut} from './signOut';

type Id = number | string;

/** The pages that the server composes. */
export type CategoryState = {
  homeBlocks: HomeBlock[];
  /** True at first: the home page opens with its skeleton. */
  fetchingHome: boolean;
  /** By the item list's id. */
  subCategoriesMap: Record<string, SubCategory[]>;
  /** By the category's id. Empty where the server doesn't tell. */
  promoCategories: Record<string, Partial<CategoryRecord>>;
  /** The home page failed to load. */
  error?: true | null;
};

export const INITIAL_STATE: CategoryState = {
  homeBlocks: [],
  fetchingHome: true,
  subCategoriesMap: {},
  promoCategories: {},
};

export const categoryActions = createActions({
  /** The blocks after a row. With `isCheckOrderReadyWidget` they count only if the user's orders changed. */
  homeBlocksRequest: (
    fields: {row_num?: number; reset?: boolean; isCheckOrderReadyWidget?: boolean} = {},
  ) => fields,
  homeBlocksSuccess: (data: HomeBlock[], reset?: boolean) => ({data, reset}),
  homeBlocksFailure: (withoutError?: boolean) => ({withoutError}),

  setSubCategories: (data: SubCategory[], itemListID: string) => ({data, itemListID}),
  clearSubCategory: (itemListID: string) => ({itemListID}),
  categoryByIdRequest: (categoryId: Id) => ({categoryId}),
  categoryByIdSuccess: (data: Partial<CategoryRecord>, categoryId: Id) => ({data, categoryId}),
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
  category.homeBlocks.find(({type}) => type === ORDERS_BLOCK)?.data;
export const subCategoriesMapSelector = ({category}: RootState, itemListID: string) =>
  category.subCategoriesMap[itemListID];
/** Undefined until the server has told. */
export const promoCategorySelector = (
  {category}: RootState,
  categoryId?: Id,
): Partial<CategoryRecord> | undefined => category.promoCategories[categoryId ?? ''];
