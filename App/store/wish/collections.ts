import type {ListAnswer} from 'App/api/records/list';
import type {WishCollection} from 'App/api/records/wish';
import {appendNew} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import type {CollectionNameTip, WishHandlers} from './state';

/** An item, and its entry in the wish list. */
export type WishEntry = {itemId: number; wishItemId: number};

export const collectionActions = createActions({
  /** Without a page all that are loaded come anew. */
  wishCollectionsRequest: (page?: number) => ({page}),
  wishCollectionsSuccess: (data: ListAnswer<WishCollection>, page?: number) => ({data, page}),
  wishCollectionsFailure: () => undefined,
  /** With a collection's id that collection gets the name. */
  createWishCollectionRequest: (
    fields: {name: string; collectionId?: number} & FormReply<number | undefined>,
  ) => fields,
  getCollectionNameTipsRequest: () => undefined,
  getCollectionNameTipsSuccess: (data: CollectionNameTip[]) => ({data}),
  removeWishCollectionRequest: (
    fields: {
      id: number;
      /** Its items leave the wish list too. */
      isDeleteFromWishItem?: boolean;
    } & FormReply<void>,
  ) => fields,
  addItemsToCartFromCollectionRequest: (fields: {id: number} & FormReply<void>) => fields,
  /** Moves the items when the collection that they leave is named. Answers how many have come. */
  addItemsToCollectionRequest: (
    fields: {
      itemWishIds: number | number[];
      collectionId: number;
      oldCollectionId?: number;
      itemIds?: number[];
    } & FormReply<number>,
  ) => fields,
  removeItemsFromCollectionRequest: (
    fields: {wishCollectionId: number; entries: WishEntry[]} & FormReply<void>,
  ) => fields,
});

export const collectionHandlers: WishHandlers<typeof collectionActions> = {
  WISH_COLLECTIONS_REQUEST: state => ({
    ...state,
    fetchingWishCollection: true,
    haveCollectionsFailed: false,
  }),
  WISH_COLLECTIONS_SUCCESS: (state, {data: {items = [], _meta = {}}, page}) => ({
    ...state,
    fetchingWishCollection: false,
    collectionsMeta: _meta,
    collections: page ? appendNew(state.collections, items) : items,
  }),
  WISH_COLLECTIONS_FAILURE: state => ({
    ...state,
    fetchingWishCollection: false,
    haveCollectionsFailed: true,
  }),
  GET_COLLECTION_NAME_TIPS_SUCCESS: (state, {data}) => ({...state, collectionNameTips: data}),
};
