import type {ListAnswer} from 'App/api/records/list';
import type {WishCollection} from 'App/api/records/wish';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import {
  type CollectionNameTip,
  changeCollectionCount,
  changeListTotal,
  changeTotal,
  dropList,
  ended,
  started,
  type WishHandlers,
  type WishState,
} from './state';

/** `itemWishIds` are ids of the wish list's entries. */
export const collectionActions = createActions({
  wishCollectionsRequest: (page?: number) => ({page}),
  wishCollectionsSuccess: (data: ListAnswer<WishCollection>) => ({data}),
  wishCollectionsFailure: () => undefined,
  setActiveCollection: (activeCollection: number | null) => ({activeCollection}),
  /** With a collection's id that collection gets the name. */
  createWishCollectionRequest: (fields: {
    name: string;
    collectionId?: number;
    onSuccess?: (collectionId?: number) => void;
  }) => fields,
  createWishCollectionSuccess: () => undefined,
  createWishCollectionFailure: () => undefined,
  getCollectionNameTipsRequest: () => undefined,
  getCollectionNameTipsSuccess: (data: CollectionNameTip[]) => ({data}),
  getCollectionNameTipsFailure: () => undefined,
  removeWishCollectionRequest: (id: number, isDeleteFromWishItem?: boolean) => ({
    id,
    isDeleteFromWishItem,
  }),
  removeWishCollectionSuccess: (id: number) => ({id}),
  removeWishCollectionFailure: () => undefined,
  addItemsToCartFromCollectionRequest: (id: number, onSuccess?: () => void) => ({id, onSuccess}),
  addItemsToCartFromCollectionSuccess: () => undefined,
  addItemsToCartFromCollectionFailure: () => undefined,
  /** Moves the items when the collection that they leave is named. */
  addItemsToCollectionRequest: (fields: {
    itemWishIds: number | number[];
    collectionId: number;
    onSuccess?: (collectionId: number, count: number) => void;
    oldCollectionId?: number;
    itemIds?: number[];
  }) => fields,
  addItemsToCollectionSuccess: (fields: {
    collectionId: number;
    oldCollectionId?: number;
    itemIds?: number[];
    sizeWishItems: number;
    itemId?: number;
  }) => fields,
  /** Here `itemId` is the id of the wish list's entry. */
  removeItemFromCollectionRequest: (fields: {
    wishCollectionId: number;
    itemId: number;
    deleteItem?: boolean;
  }) => fields,
  removeItemFromCollectionSuccess: (fields: {
    wishCollectionId: number;
    itemId?: number;
    deleteItem?: boolean;
  }) => fields,
  /** The ids are those of entries too, joined by ",". */
  removeItemsFromCollectionRequest: (wishCollectionId: number, itemIds: string) => ({
    wishCollectionId,
    itemIds,
  }),
  removeItemsFromCollectionSuccess: () => undefined,
  removeItemsFromCollectionFailure: () => undefined,
});

const startedCollection = (state: WishState): WishState => ({
  ...state,
  fetchingWishCollection: true,
});
const endedCollection = (state: WishState): WishState => ({
  ...state,
  fetchingWishCollection: false,
});

export const collectionHandlers: WishHandlers<typeof collectionActions> = {
  WISH_COLLECTIONS_REQUEST: startedCollection,
  WISH_COLLECTIONS_SUCCESS: (state, {data: {items = Constants.array, _meta = {}}}) => ({
    ...state,
    fetchingWishCollection: false,
    collectionsMeta: _meta,
    collections: (_meta.currentPage ?? 0) > 1 ? appendNew(state.collections, items) : items,
  }),
  WISH_COLLECTIONS_FAILURE: endedCollection,
  SET_ACTIVE_COLLECTION: (state, {activeCollection}) => {
    const key = String(state.activeCollection);
    return {
      ...(!activeCollection && state.meta?.[key] ? dropList(state, key) : state),
      activeCollection,
    };
  },
  CREATE_WISH_COLLECTION_REQUEST: startedCollection,
  CREATE_WISH_COLLECTION_SUCCESS: state => ({
    ...endedCollection(state),
    collectionsMeta: changeTotal(state.collectionsMeta, 1),
  }),
  CREATE_WISH_COLLECTION_FAILURE: endedCollection,
  GET_COLLECTION_NAME_TIPS_REQUEST: started,
  GET_COLLECTION_NAME_TIPS_SUCCESS: (state, {data}) => ({
    ...state,
    fetching: false,
    collectionNameTips: data,
  }),
  GET_COLLECTION_NAME_TIPS_FAILURE: ended,
  REMOVE_WISH_COLLECTION_REQUEST: startedCollection,
  REMOVE_WISH_COLLECTION_SUCCESS: (state, {id}) => ({
    ...endedCollection(state),
    collections: state.collections.filter(collection => collection.id !== id),
    collectionsMeta: changeTotal(state.collectionsMeta, -1),
  }),
  REMOVE_WISH_COLLECTION_FAILURE: endedCollection,
  ADD_ITEMS_TO_CART_FROM_COLLECTION_REQUEST: started,
  ADD_ITEMS_TO_CART_FROM_COLLECTION_SUCCESS: ended,
  ADD_ITEMS_TO_CART_FROM_COLLECTION_FAILURE: ended,

  ADD_ITEMS_TO_COLLECTION_REQUEST: (state, {itemWishIds, collectionId}) =>
    collectionId === state.activeCollection && !Array.isArray(itemWishIds)
      ? changeCollectionCount(state, collectionId, 1)
      : state,
  ADD_ITEMS_TO_COLLECTION_SUCCESS: (
    state,
    {collectionId, oldCollectionId, itemIds = Constants.array, sizeWishItems, itemId},
  ) => {
    const {activeCollection, itemList} = state;
    if (!activeCollection) {
      return state;
    }
    const items = itemList[activeCollection] ?? Constants.array;
    if (activeCollection === oldCollectionId) {
      return {
        ...changeListTotal(state, activeCollection, -itemIds.length),
        itemList: {...itemList, [activeCollection]: withoutIds(items, ...itemIds)},
      };
    }
    const added = collectionId === activeCollection && itemList.all?.find(({id}) => id === itemId);
    return {
      ...changeListTotal(state, collectionId, sizeWishItems),
      itemList: added
        ? {...itemList, [activeCollection]: [added, ...withoutIds(items, added.id)]}
        : itemList,
    };
  },
  REMOVE_ITEM_FROM_COLLECTION_SUCCESS: (state, {wishCollectionId, itemId, deleteItem}) => {
    const {activeCollection, itemList} = state;
    const counted = changeCollectionCount(state, wishCollectionId, -1);
    return {
      ...(state.meta?.[wishCollectionId]
        ? changeListTotal(counted, wishCollectionId, -1)
        : counted),
      itemList:
        activeCollection && deleteItem && itemId
          ? {...itemList, [activeCollection]: withoutIds(itemList[activeCollection], itemId)}
          : itemList,
    };
  },
  REMOVE_ITEMS_FROM_COLLECTION_REQUEST: started,
  REMOVE_ITEMS_FROM_COLLECTION_SUCCESS: ended,
  REMOVE_ITEMS_FROM_COLLECTION_FAILURE: ended,
};
