import type {ComparisonList} from 'App/api/records/item';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import {changeList, markStale} from 'App/store/pagedList';
import {failQuery, finishQuery, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type CatalogHandlers, type CatalogState, type Id, toComparisonKey} from './state';

/** A comparison list has the same id as its category. */
export const comparisonActions = createActions({
  addItemsToCompare: (itemIds: Id, algo?: string) => ({itemIds, algo}),
  addItemsToCompareSuccess: (itemIds: Id, data?: ComparisonList[]) => ({itemIds, data}),
  removeItemFromCompare: (fields: {itemId: Id; categoryId: Id; itemSid?: Id}) => fields,
  removeItemFromCompareSuccess: (itemId: Id, categoryId: Id) => ({itemId, categoryId}),
  getComparisonListsRequest: (queryKey: string) => ({queryKey}),
  getComparisonListsSuccess: (data: ComparisonList[]) => ({data}),
  getComparisonListsFailure: () => undefined,
  removeComparisonListRequest: (categoryId: Id) => ({categoryId}),
  removeComparisonListSuccess: (categoryId: Id) => ({categoryId}),
  /** `key` is the id of an item or the key of a whole list. */
  changeComparisonFailure: (key: Id) => ({key}),
});

/** Types of the actions that report a change of the comparison on the server. */
export const comparisonChanges = [
  comparisonActions.addItemsToCompareSuccess,
  comparisonActions.removeItemFromCompareSuccess,
  comparisonActions.removeComparisonListSuccess,
].map(({type}) => type);

/** Compares ids as strings, because some of them are numbers. */
const isSame = (id: Id, other: Id) => String(id) === String(other);

const start = (state: CatalogState, key: Id): CatalogState => ({
  ...state,
  comparing: {...state.comparing, [key]: true as const},
});
const end = (state: CatalogState, key: Id): CatalogState => ({
  ...state,
  comparing: withoutKeys<true>(state.comparing, key),
});

/**
 * Updates the comparison lists immediately, and marks them as stale so that the focused screen
 * reloads them.
 */
const changeComparison = (
  {comparisonLists}: CatalogState,
  change: (lists: ComparisonList[]) => ComparisonList[],
) => markStale({...comparisonLists, data: comparisonLists.data && change(comparisonLists.data)});

/** Marks the items of these lists as stale, so that an open page of the list reloads them. */
const markListsStale = (state: CatalogState, lists: ComparisonList[]): CatalogState => ({
  ...state,
  itemLists: lists.reduce(
    (itemLists, {id}) => changeList(itemLists, toComparisonKey(id), markStale),
    state.itemLists,
  ),
});

export const comparisonHandlers: CatalogHandlers<typeof comparisonActions> = {
  ADD_ITEMS_TO_COMPARE: (state, {itemIds}) => start(state, itemIds),
  // Put the lists with new items first.
  ADD_ITEMS_TO_COMPARE_SUCCESS: (state, {itemIds, data = []}) => ({
    ...end(markListsStale(state, data), itemIds),
    comparisonLists: changeComparison(state, lists => {
      const grown = data.map(list => ({...lists.find(({id}) => isSame(id, list.id)), ...list}));
      return uniqBy([...grown, ...lists], ({id}) => String(id));
    }),
  }),
  REMOVE_ITEM_FROM_COMPARE: (state, {itemId}) => start(state, itemId),
  REMOVE_ITEM_FROM_COMPARE_SUCCESS: (state, {itemId, categoryId}) => {
    return {
      ...end(state, itemId),
      itemLists: changeList(state.itemLists, toComparisonKey(categoryId), list => ({
        ...list,
        items: list.items?.filter(({id}) => !isSame(id, itemId)),
      })),
      comparisonLists: changeComparison(state, lists =>
        lists
          .map(list =>
            isSame(list.id, categoryId) ? {...list, count: (list.count ?? 0) - 1} : list,
          )
          .filter(({id, count = 0}) => count > 0 || !isSame(id, categoryId)),
      ),
    };
  },
  GET_COMPARISON_LISTS_REQUEST: (state, {queryKey}) => ({
    ...state,
    comparisonLists: startQuery(state.comparisonLists, queryKey),
  }),
  GET_COMPARISON_LISTS_SUCCESS: (state, {data}) => ({
    ...state,
    comparisonLists: finishQuery(state.comparisonLists, data),
  }),
  GET_COMPARISON_LISTS_FAILURE: state => ({
    ...state,
    comparisonLists: failQuery(state.comparisonLists),
  }),
  REMOVE_COMPARISON_LIST_REQUEST: (state, {categoryId}) =>
    start(state, toComparisonKey(categoryId)),
  REMOVE_COMPARISON_LIST_SUCCESS: (state, {categoryId}) => {
    const key = toComparisonKey(categoryId);
    return {
      ...end(state, key),
      comparisonLists: changeComparison(state, lists =>
        lists.filter(({id}) => !isSame(id, categoryId)),
      ),
      itemLists: changeList(state.itemLists, key, list => ({...list, items: list.items && []})),
    };
  },
  CHANGE_COMPARISON_FAILURE: (state, {key}) => end(state, key),
};

export const comparisonCategorySelector = ({catalog}: RootState, categoryId: Id) =>
  catalog.comparisonLists.data?.find(({id}) => isSame(id, categoryId));
/**
 * Whether an item is being added to the comparison or removed. `key` can also be the key of a whole
 * list.
 */
export const selectIsComparisonChanging = ({catalog}: RootState, key: Id) =>
  !!catalog.comparing[key];
