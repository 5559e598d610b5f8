import type {ListResponse} from 'App/api/records/list';
import type {WishCollection} from 'App/api/records/wish';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {failPage, requestPage, storePage} from 'App/store/pagedList';
import type {CollectionNameTip, WishHandlers} from './state';

/** This query key never changes, because the collections have no filters and no sort order. */
export const COLLECTIONS_KEY = 'own';

type WishEntry = {itemId: number; wishItemId: number};

export const collectionActions = createActions({
  /** Page 1 reloads all loaded pages. */
  wishCollectionsRequest: (page = 1) => ({page}),
  wishCollectionsSuccess: (data: ListResponse<WishCollection>) => ({data}),
  wishCollectionsFailure: () => undefined,
  /** With `collectionId`, renames that collection. */
  createWishCollectionRequest: (
    fields: {name: string; collectionId?: number} & FormCallbacks<number | undefined>,
  ) => fields,
  getCollectionNameTipsRequest: () => undefined,
  getCollectionNameTipsSuccess: (data: CollectionNameTip[]) => ({data}),
  removeWishCollectionRequest: (
    fields: {
      id: number;
      /** Also removes the collection's items from the favourites. */
      isDeleteFromWishItem?: boolean;
    } & FormCallbacks<void>,
  ) => fields,
  addItemsToCartFromCollectionRequest: (fields: {id: number} & FormCallbacks<void>) => fields,
  /**
   * With `oldCollectionId`, removes the items from that collection. `onSuccess` gets the number of
   * added items.
   */
  addItemsToCollectionRequest: (
    fields: {
      itemWishIds: number | number[];
      collectionId: number;
      oldCollectionId?: number;
      itemIds?: number[];
    } & FormCallbacks<number>,
  ) => fields,
  removeItemsFromCollectionRequest: (
    fields: {wishCollectionId: number; entries: WishEntry[]} & FormCallbacks<void>,
  ) => fields,
});

export const collectionHandlers: WishHandlers<typeof collectionActions> = {
  WISH_COLLECTIONS_REQUEST: (state, {page}) => ({
    ...state,
    collections: requestPage(state.collections, {queryKey: COLLECTIONS_KEY, page}),
  }),
  WISH_COLLECTIONS_SUCCESS: (state, {data: {items, _meta: meta}}) => ({
    ...state,
    collections: storePage(state.collections, {items, meta}),
  }),
  WISH_COLLECTIONS_FAILURE: state => ({...state, collections: failPage(state.collections)}),
  GET_COLLECTION_NAME_TIPS_SUCCESS: (state, {data}) => ({...state, collectionNameTips: data}),
};
