import {wishActions} from 'App/store/wish';
import {every, latest, loaded, ofUser, submitted, watcher} from 'App/workers/bindings';
import {addShortWishItem, watchWishToggles} from './hearts';

const lists = loaded(() => import('./lists'));

export const wishBindings = [
  ofUser(
    watcher([wishActions.addOrRemoveItemRequest], watchWishToggles),
    every(wishActions.addShortWishItemRequest, addShortWishItem),
    latest(wishActions.smallWishListRequest, lists('getSmallWishList')),
    latest(wishActions.addFromCartRequest, lists('addFromCart')),
    submitted(wishActions.massRemoveFromWishRequest, lists('massRemoveFromWish')),
    latest(
      wishActions.wishCollectionsRequest,
      lists('getWishCollections', wishActions.wishCollectionsFailure),
    ),
    submitted(wishActions.createWishCollectionRequest, lists('createWishCollection')),
    submitted(wishActions.removeWishCollectionRequest, lists('removeWishCollection')),
    submitted(
      wishActions.addItemsToCartFromCollectionRequest,
      lists('addItemsToCartFromCollection'),
    ),
    submitted(wishActions.addItemsToCollectionRequest, lists('addItemsToCollection')),
    submitted(wishActions.removeItemsFromCollectionRequest, lists('removeItemsFromCollection')),
    latest(wishActions.getCollectionNameTipsRequest, lists('getCollectionNameTips')),
  ),
];
