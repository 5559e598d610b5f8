import {catalogActions} from 'App/store/catalog';
import {latestPer, loaded, ofUser} from 'App/workers/bindings';
import {unattended} from 'App/workers/unattended';

const page = loaded(() => import('./itemPage'));

type WithItem = {itemId: unknown};
type WithSid = {itemSid: unknown};
const byItem = ({itemId}: WithItem) => itemId;
const bySid = ({itemSid}: WithSid) => itemSid;

/** Several item pages are open at once: a newer question ends only the one about the same item. */
export const itemPageBindings = [
  latestPer(
    catalogActions.itemRequest,
    byItem,
    // Above its reviews it would only be missing.
    unattended(
      page('getItem', ({itemId}) => catalogActions.itemFailure(false, itemId)),
      {toldOn: 'ItemView'},
    ),
  ),
  latestPer(
    catalogActions.photosReviewsRequest,
    byItem,
    unattended(
      page('getPhotosReviews', ({itemId}) => catalogActions.photosReviewsFailure(itemId)),
      {toldOn: 'PhotosReviews'},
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
    unattended(page('getItemBreadcrumbs')),
  ),
  latestPer(catalogActions.itemCounterRequest, bySid, unattended(page('getItemCounter'))),
  latestPer(catalogActions.productLinksRequest, byItem, unattended(page('getProductLinks'))),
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
  ofUser(
    latestPer(catalogActions.checkItemOrderedRequest, bySid, unattended(page('checkItemOrdered'))),
  ),
];
