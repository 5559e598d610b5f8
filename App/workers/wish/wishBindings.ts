import {wishActions} from 'App/store/wish';
import {every, latest, loaded, ofUser, submitted} from 'App/workers/bindings';
import {chosen} from 'App/workers/choices';
import {unattended} from 'App/workers/unattended';
import {addShortWishItem, changeHeart, reloadCollections} from './hearts';

const lists = loaded(() => import('./lists'));

export const wishBindings = [
  ofUser(
    chosen(wishActions.addOrRemoveItemRequest, () => 'hearts', changeHeart, reloadCollections),
    every(wishActions.addShortWishItemRequest, addShortWishItem),
    latest(wishActions.smallWishListRequest, unattended(lists('getSmallWishList'))),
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
    latest(wishActions.getCollectionNameTipsRequest, unattended(lists('getCollectionNameTips'))),
  ),
];
