import {wishActions} from 'App/store/wish';
import {cancelOnSignOut, every, latest, lazyWorkers, submitted} from 'App/workers/bindings';
import {optimistic} from 'App/workers/mutations';
import {retryInBackground} from 'App/workers/retryInBackground';
import {addShortWishItem, reloadCollections, setWished} from './hearts';

const lists = lazyWorkers(() => import('./lists'));

export const wishBindings = [
  cancelOnSignOut(
    optimistic(wishActions.addOrRemoveItemRequest, () => 'hearts', setWished, reloadCollections),
    every(wishActions.addShortWishItemRequest, addShortWishItem),
    latest(wishActions.smallWishListRequest, retryInBackground(lists('getSmallWishList'))),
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
    latest(
      wishActions.getCollectionNameTipsRequest,
      retryInBackground(lists('getCollectionNameTips')),
    ),
  ),
];
