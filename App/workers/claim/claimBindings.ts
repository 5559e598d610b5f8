import {claimActions} from 'App/store/claim';
import {ALL_CLAIMS} from 'App/store/claim/claims';
import {uploadActions} from 'App/store/uploads';
import {
  latest,
  latestPer,
  leading,
  leadingPer,
  loaded,
  ofUser,
  queued,
  submitted,
} from 'App/workers/bindings';

const claims = loaded(() => import('./claims'));
const draft = loaded(() => import('./draft'));

const byClaim = ({claimId}: {claimId: number}) => claimId;

export const claimBindings = [
  ofUser(
    latestPer(
      claimActions.claimListRequest,
      ({filter = ALL_CLAIMS}) => filter,
      claims('getClaimList'),
    ),
    latest(claimActions.claimsStatusesRequest, claims('getClaimsStatuses')),
    leading(claimActions.createClaimRequest, claims('createClaim')),
    leading(claimActions.createClaimFromOrdersListRequest, claims('createClaimFromOrdersList')),
    leadingPer(claimActions.deleteClaimRequest, byClaim, claims('deleteClaim')),
    latestPer(claimActions.claimInfoRequest, byClaim, claims('getClaimInfo')),
    latestPer(claimActions.claimRequest, byClaim, claims('getClaimItems')),
    submitted(claimActions.claimCancelRequest, claims('claimCancel')),
    submitted(claimActions.addItemCommentRequest, claims('addItemComment')),

    submitted(claimActions.setStepClaimRequest, draft('setStepClaim')),
    latestPer(claimActions.claimOrdersRequest, byClaim, draft('getClaimOrders')),
    latestPer(claimActions.claimItemsRequest, byClaim, draft('getClaimOrderItems')),
    // One after the other: the last count is the right one.
    queued(claimActions.setOrderInClaimRequest, draft('setOrderInClaim')),
    queued(claimActions.changeSelectedItemRequest, draft('changeItemSelected')),
    leading(claimActions.changeAllItemsSelectedRequest, draft('changeAllItemSelected')),
    submitted(claimActions.addAnotherItemsInClaimRequest, draft('addAnotherItemsInClaim')),
    latestPer(claimActions.getClaimItemsRequest, byClaim, draft('getClaimItemsNew')),
    submitted(claimActions.updateClaimItemRequest, draft('updateClaimItem')),
    leadingPer(
      claimActions.deleteItemInClaimRequest,
      ({claimItemId}) => claimItemId,
      draft('deleteItemInClaim'),
    ),
    submitted(claimActions.addPhotosInClaimItemRequest, draft('addPhotosInClaimItem')),
    latestPer(uploadActions.uploadsEnded, ({place}) => place.id, draft('renewClaimItem')),
  ),
];
