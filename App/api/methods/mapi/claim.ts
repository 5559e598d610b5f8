import type {ClaimNote, ClaimPageView} from 'App/api/records/claim';
import {del, get, path, post, put} from 'App/api/request';
import {nexoTypes} from 'App/config/AppConfig';

const {claimsV1} = nexoTypes;

/** Claims. The methods for their steps and items are in `gatewayClaimMethods`. */
export const mapiClaimMethods = {
  getClaimInfo: (claimId: number | string) =>
    get<ClaimPageView>(claimsV1 + path`/${claimId}/page-view/`),

  deleteClaim: (claimId: number) => del(claimsV1 + path`/${claimId}`),

  setOrderInClaim: (claimId: number, orderId: number, selected: boolean) =>
    put<{selectedOrdersCount?: number}>(claimsV1 + path`/${claimId}/order/${orderId}`, {selected}),

  addClaimAdditionalComment: (entityType: string, text: string, entityId: number) =>
    post<{item?: {comments?: ClaimNote[]}}>(
      claimsV1 + path`/${entityType}/${entityId}/additional-comment`,
      {text},
    ),
};
