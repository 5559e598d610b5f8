/*
 * Manages the wish list and the named collections that group its items. Items enter the list by
 * item id or straight from the cart, while the collection methods refer to them by wish item id,
 * so the two kinds of id must not be mixed.
 */
import type {ListResponse} from 'App/api/records/list';
import type {WishCollection} from 'App/api/records/wish';
import {del, get, path, post, put} from 'App/api/request';

/** A single id, a list of ids, or several ids joined by ",". */
type Ids = number | string | number[];

export const wishMethods = {
  addItemToWishList: (itemId: number) => post<{id?: number}>('/wish-item/', {item_id: itemId}),

  // `String` joins an array with commas, so [3, 5] becomes "3,5" and one request covers both. Pass
  // at least one id, or that part of the path is empty.
  removeItemsFromWishList: (ids: Ids) => del(path`/wish-item/${String(ids)}/`),

  addFromCartToWish: () =>
    post<{wish_items?: {id: number; wish_id?: number; item_id?: number; price?: number}[]}>(
      '/wish/',
      {items: 'cart'},
    ),

  addItemsToWish: (items: unknown) => post('/wish/', {items}),

  getWishCollections: (page = 1) =>
    get<ListResponse<WishCollection>>('/wish-collection/', {page, expand: 'photos'}),

  addWishCollection: (name: string) => post<WishCollection>('/wish-collection/', {name}),

  updateWishCollection: (collectionId: number, name: string) =>
    put<WishCollection>(path`/wish-collection/${collectionId}/`, {name}),

  // Unless `isWithItems` is true, the flag is sent as 0.
  removeWishCollection: (collectionId: number, isWithItems?: boolean) =>
    del(path`/wish-collection/${collectionId}/`, {deleteFromWishItem: isWithItems ? 1 : 0}),

  addItemsToCartFromCollection: (collectionId: number) =>
    post(path`/wish-collection/${collectionId}/cart/`),

  /** Several `wishItemIds` are joined by ",". */
  addItemsToCollection: (
    wishItemIds: number | string,
    collectionId: number,
    oldCollectionId?: number,
  ) =>
    post<{wish_item_id?: unknown}>('/wish-collection-wish-item/', {
      wish_item_id: wishItemIds,
      wish_collection_id: collectionId,
      old_wish_collection_id: oldCollectionId,
    }),

  // Collection 7 with items [3, 5] gives the path segment "7-3,5".
  removeItemsFromCollection: (collectionId: number, wishItemIds: Ids) =>
    del(path`/wish-collection-wish-item/${collectionId}-${String(wishItemIds)}/`),
};
