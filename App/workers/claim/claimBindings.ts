import {claimActions} from 'App/store/claim';
import {ALL_CLAIMS} from 'App/store/claim/claims';
import {uploadActions} from 'App/store/uploads';
import {
  cancelOnSignOut,
  latest,
  latestPer,
  lazyWorkers,
  leading,
  leadingPer,
  submitted,
} from 'App/workers/bindings';
import {optimistic} from 'App/workers/mutations';
import {retryInBackground} from 'App/workers/retryInBackground';

const claims = lazyWorkers(() => import('./claims'));
const draft = lazyWorkers(() => import('./draft'));

const byClaim = ({claimId}: {claimId: number}) => claimId;
/**
 * Queue for the changes of a claim, which must be sent one after another: the items to choose from
 * depend on the selected orders, and only the last response has the right number of selected items.
 */
const toQueue = ({claimId}: {claimId: number}) => `claim-${claimId}`;

export const claimBindings = [
  cancelOnSignOut(
    latestPer(
      claimActions.claimListRequest,
      ({filter = ALL_CLAIMS}) => filter,
      claims('getClaimList', ({filter}) => claimActions.claimListFailure(filter)),
    ),
    latest(claimActions.claimsStatusesRequest, retryInBackground(claims('getClaimsStatuses'))),
    leading(
      claimActions.createClaimRequest,
      claims('createClaim', () => claimActions.createClaimFailure()),
    ),
    leading(
      claimActions.createClaimFromOrdersListRequest,
      claims('createClaimFromOrdersList', () => claimActions.createClaimFailure()),
    ),
    leadingPer(claimActions.deleteClaimRequest, byClaim, claims('deleteClaim')),
    latestPer(claimActions.claimInfoRequest, byClaim, retryInBackground(claims('getClaimInfo'))),
    latestPer(
      claimActions.claimRequest,
      byClaim,
      claims('getClaimItems', ({claimId}) => claimActions.claimFailure(claimId)),
    ),
    submitted(claimActions.claimCancelRequest, claims('claimCancel')),
    submitted(claimActions.addItemCommentRequest, claims('addItemComment')),

    // Send the steps in order. An earlier step that arrives late would turn a submitted claim back
    // into a draft.
    optimistic(
      claimActions.setStepClaimRequest,
      ({claimId}) => `claim-step-${claimId}`,
      draft('setStepClaim'),
    ),
    latestPer(
      claimActions.claimOrdersRequest,
      byClaim,
      draft('getClaimOrders', ({claimId}) => claimActions.claimOrdersFailure(claimId)),
    ),
    latestPer(
      claimActions.getOrderItemsRequest,
      ({orderId}) => orderId,
      draft('getOrderItems', ({orderId}) => claimActions.getOrderItemsFailure(orderId)),
    ),
    latestPer(
      claimActions.claimItemsRequest,
      byClaim,
      draft('getClaimOrderItems', ({claimId}) => claimActions.claimItemsFailure(claimId)),
    ),
    optimistic(claimActions.setOrderInClaimRequest, toQueue, draft('setOrderInClaim')),
    optimistic(claimActions.changeSelectedItemRequest, toQueue, draft('changeItemSelected')),
    optimistic(claimActions.changeAllItemsSelectedRequest, toQueue, draft('changeAllItemSelected')),
    submitted(claimActions.addAnotherItemsInClaimRequest, draft('addAnotherItemsInClaim')),
    latestPer(
      claimActions.getClaimItemsRequest,
      byClaim,
      draft('getClaimItemsNew', ({claimId}) => claimActions.getClaimItemsFailure(claimId)),
    ),
    optimistic(
      claimActions.updateClaimItemRequest,
      ({claimItemId}) => `claim-item-${claimItemId}`,
      draft('updateClaimItem'),
    ),
    leadingPer(
      claimActions.deleteItemInClaimRequest,
      ({claimItemId}) => claimItemId,
      draft('deleteItemInClaim'),
    ),
    submitted(claimActions.addPhotosInClaimItemRequest, draft('addPhotosInClaimItem')),
    latestPer(uploadActions.uploadsEnded, ({target}) => target.id, draft('reloadClaimItem')),
  ),
];
