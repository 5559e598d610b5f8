import {catalogActions} from 'App/store/catalog';
import {cancelOnSignOut, latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';

const page = lazyWorkers(() => import('./itemPage'));

type WithItem = {itemId: unknown};
type WithSid = {itemSid: unknown};
const byItem = ({itemId}: WithItem) => itemId;
const bySid = ({itemSid}: WithSid) => itemSid;

/**
 * Several item pages can be open, so a new request cancels only the previous one for the same item.
 */
export const itemPageBindings = [
  latestPer(
    catalogActions.itemRequest,
    byItem,
    // Retry in the background for pages that show no error, such as reviews. Otherwise they would
    // stay without the item. The item page shows the error itself.
    retryInBackground(
      page('getItem', ({itemId}) => catalogActions.itemFailure(false, itemId)),
      {screenWithError: 'ItemView'},
    ),
  ),
  latestPer(
    catalogActions.photosReviewsRequest,
    byItem,
    retryInBackground(
      page('getPhotosReviews', ({itemId}) => catalogActions.photosReviewsFailure(itemId)),
      {screenWithError: 'PhotosReviews'},
    ),
  ),
  latestPer(
    catalogActions.itemRequestByField,
    bySid,
    page('getItemByField', ({itemSid}) => catalogActions.itemFailure(false, itemSid)),
  ),
  latestPer(catalogActions.itemDeliveryRequest, byItem, page('getItemDelivery')),
  latestPer(
    catalogActions.itemBreadcrumbsRequest,
    ({id, sid}) => id ?? sid,
    retryInBackground(page('getItemBreadcrumbs')),
  ),
  latestPer(catalogActions.itemCounterRequest, bySid, retryInBackground(page('getItemCounter'))),
  latestPer(catalogActions.productLinksRequest, byItem, retryInBackground(page('getProductLinks'))),
  latestPer(
    catalogActions.getItemModifiersGroupRequest,
    byItem,
    page('getItemModifiersGroup', ({itemId}) =>
      catalogActions.getItemModifiersGroupFailure(itemId),
    ),
  ),
  latestPer(
    catalogActions.allItemRecommendationsRequest,
    bySid,
    page('getAllItemRecommendations', ({itemSid}) =>
      catalogActions.allItemRecommendationsFailure(itemSid),
    ),
  ),
  cancelOnSignOut(
    latestPer(
      catalogActions.checkItemOrderedRequest,
      bySid,
      retryInBackground(page('checkItemOrdered')),
    ),
  ),
];
