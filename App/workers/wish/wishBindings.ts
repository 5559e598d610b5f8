import {wishActions} from 'App/store/wish';
import {every, latest, latestPer, loaded, ofUser, watcher} from 'App/workers/bindings';
import {addOrRemoveItemRequestCollections, addShortWishItem, watchWishToggles} from './hearts';

const lists = loaded(() => import('./lists'));

export const wishBindings = [
  ofUser(
    watcher([wishActions.addOrRemoveItemRequest], watchWishToggles),
    // The whole list and a search in it take each other's place; collections load side by side.
    latestPer(
      wishActions.wishListRequest,
      ({collectionId}) => collectionId || 'all',
      lists('getWishList'),
    ),
    latest(wishActions.smallWishListRequest, lists('getSmallWishList')),
    latest(wishActions.addOrRemoveItemRequestCollections, addOrRemoveItemRequestCollections),
    every(wishActions.addShortWishItemRequest, addShortWishItem),
    latest(wishActions.addFromCartRequest, lists('addFromCart')),
    latest(wishActions.massRemoveFromWishRequest, lists('massRemoveFromWish')),
    latest(wishActions.wishCollectionsRequest, lists('getWishCollections')),
    latest(wishActions.createWishCollectionRequest, lists('createWishCollection')),
    every(wishActions.removeWishCollectionRequest, lists('removeWishCollection')),
    latest(wishActions.addItemsToCartFromCollectionRequest, lists('addItemsToCartFromCollection')),
    latest(wishActions.addItemsToCollectionRequest, lists('addItemsToCollection')),
    every(wishActions.removeItemFromCollectionRequest, lists('removeItemFromCollection')),
    latest(wishActions.removeItemsFromCollectionRequest, lists('removeItemsFromCollection')),
    latest(wishActions.getCollectionNameTipsRequest, lists('getCollectionNameTips')),
  ),
];
