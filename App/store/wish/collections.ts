import type {ListAnswer} from 'App/api/records/list';
import type {WishCollection} from 'App/api/records/wish';
import {createActions} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import {askPage, failPage, storePage} from 'App/store/pages';
import type {CollectionNameTip, WishHandlers} from './state';

/** The question that the list of collections answers: there is only one. */
export const OWN_COLLECTIONS = 'own';

/** An item, and its entry in the wish list. */
type WishEntry = {itemId: number; wishItemId: number};

export const collectionActions = createActions({
  /** Page 1 asks for all loaded pages anew. */
  wishCollectionsRequest: (page = 1) => ({page}),
  wishCollectionsSuccess: (data: ListAnswer<WishCollection>) => ({data}),
  wishCollectionsFailure: () => undefined,
  /** With `collectionId` it renames that collection. */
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
  /** With `oldCollectionId` the items leave that collection. The reply is how many were added. */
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
  WISH_COLLECTIONS_REQUEST: (state, {page}) => ({
    ...state,
    collections: askPage(state.collections, {question: OWN_COLLECTIONS, page}),
  }),
  WISH_COLLECTIONS_SUCCESS: (state, {data: {items, _meta: meta}}) => ({
    ...state,
    collections: storePage(state.collections, {items, meta}),
  }),
  WISH_COLLECTIONS_FAILURE: state => ({...state, collections: failPage(state.collections)}),
  GET_COLLECTION_NAME_TIPS_SUCCESS: (state, {data}) => ({...state, collectionNameTips: data}),
};
