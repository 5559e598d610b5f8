import type {ComparisonItem, ComparisonList} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type CatalogHandlers, type CatalogState, type Id, toComparisonKey} from './state';

/** A comparison list has the id of its category. */
export const comparisonActions = createActions({
  addItemToWaitingListRequest: (fields: {
    itemId: number;
    itemSid?: number;
    onSuccess?: (isAdded: boolean) => void;
  }) => fields,
  /** Without `isNeedRequest` the server has removed the item already. */
  removeItemFromWaitingList: (fields: {
    itemId: number;
    itemSid?: number;
    isNeedRequest?: boolean;
  }) => fields,
  addItemsToCompare: (itemIds: Id, algo?: string) => ({itemIds, algo}),
  addItemsToCompareSuccess: (data?: ComparisonList[]) => ({data}),
  removeItemFromCompare: (fields: {
    itemId: Id;
    categoryId: Id;
    withoutToast?: boolean;
    itemSid?: Id;
  }) => fields,
  getComparisonListsRequest: () => undefined,
  getComparisonListsSuccess: (data: ComparisonList[]) => ({data}),
  getComparisonListsFailure: () => undefined,
  getComparisonItemsRequest: (listId: Id, withoutIvu?: boolean) => ({listId, withoutIvu}),
  getComparisonItemsSuccess: (data: ComparisonItem[] | undefined, listId: Id) => ({data, listId}),
  getComparisonItemsFailure: () => undefined,
  removeComparisonListRequest: (categoryId: Id) => ({categoryId}),
  removeComparisonListSuccess: (categoryId: Id) => ({categoryId}),
  removeComparisonListFailure: () => undefined,
  clearComparisonLists: () => undefined,
});

/** Ids come as numbers and as texts. */
const isSame = (id: Id, other: Id) => String(id) === String(other);

const removeItem = (
  state: CatalogState,
  {itemId, categoryId}: ReturnType<typeof comparisonActions.removeItemFromCompare>,
): CatalogState => {
  const key = toComparisonKey(categoryId);
  const items = state.itemLists[key];
  return items
    ? {
        ...state,
        itemLists: {...state.itemLists, [key]: items.filter(({id}) => !isSame(id, itemId))},
        comparisonLists: (state.comparisonLists ?? []).map(list =>
          isSame(list.id, categoryId) ? {...list, count: Math.max((list.count ?? 0) - 1, 0)} : list,
        ),
        fetching: false,
      }
    : state;
};

const started = (state: CatalogState): CatalogState => ({...state, fetching: true});
const ended = (state: CatalogState): CatalogState => ({...state, fetching: false});

export const comparisonHandlers: CatalogHandlers<typeof comparisonActions> = {
  // The lists that grew come first.
  ADD_ITEMS_TO_COMPARE_SUCCESS: (state, {data}) => {
    const lists = state.comparisonLists;
    if (!lists || !data) {
      return state;
    }
    const grown = data.map(list => ({...lists.find(({id}) => isSame(id, list.id)), ...list}));
    return {...state, comparisonLists: uniqBy([...grown, ...lists], ({id}) => String(id))};
  },
  // The item goes before the server has answered.
  REMOVE_ITEM_FROM_COMPARE: removeItem,
  GET_COMPARISON_LISTS_REQUEST: started,
  GET_COMPARISON_LISTS_SUCCESS: (state, {data}) => ({
    ...state,
    comparisonLists: data,
    fetching: false,
  }),
  GET_COMPARISON_LISTS_FAILURE: ended,
  GET_COMPARISON_ITEMS_REQUEST: state => ({...state, fetchingComparisonItems: true}),
  GET_COMPARISON_ITEMS_SUCCESS: (state, {data = [], listId}) => ({
    ...state,
    itemLists: {...state.itemLists, [toComparisonKey(listId)]: data},
    fetchingComparisonItems: false,
  }),
  GET_COMPARISON_ITEMS_FAILURE: state => ({...state, fetchingComparisonItems: false}),
  REMOVE_COMPARISON_LIST_REQUEST: started,
  REMOVE_COMPARISON_LIST_SUCCESS: (state, {categoryId}) => ({
    ...state,
    comparisonLists: state.comparisonLists?.filter(({id}) => !isSame(id, categoryId)),
    itemLists: withoutKeys(state.itemLists, toComparisonKey(categoryId)),
    fetching: false,
  }),
  REMOVE_COMPARISON_LIST_FAILURE: ended,
  CLEAR_COMPARISON_LISTS: state => ({...state, comparisonLists: Constants.array}),
};

export const comparisonCategorySelector = ({catalog}: RootState, categoryId: Id) =>
  catalog.comparisonLists?.find(({id}) => isSame(id, categoryId));
