import type {
  Claim,
  ClaimCancelReason,
  ClaimedItem,
  ClaimOrder,
  ClaimOrderItem,
  ClaimStatusTab,
  ClaimStep,
  InvalidClaimItem,
} from 'App/api/records/claim';
import type {PageResponse} from 'App/api/records/list';
import {del, get, path, post, put} from 'App/api/request';

type Id = number | string;

type ClaimCounts = {selectedCount?: number; isAllSelected?: boolean};

export const gatewayClaimMethods = {
  createClaim: () => post<Claim>('/claims/v1'),

  getClaimsStatuses: () => get<{statuses?: ClaimStatusTab[]}>('/claims/v1/statuses'),

  /** `status` is an id from `getClaimsStatuses`. */
  getClaimList: (page?: number, status?: string) =>
    get<PageResponse<Claim>>('/claim/v1', {page, status}),

  /** Items of a submitted claim. */
  getClaimItems: (claimId: Id) =>
    get<{items?: ClaimedItem[]; cancelReasons?: ClaimCancelReason[]}>(
      path`/claims/v2/${claimId}/created-view`,
    ),

  /** Items of a draft, keyed by "<entity type>-<id>". */
  getClaimItemsNew: (claimId: Id) =>
    get<{items?: Record<string, ClaimedItem>; needRefundDetails?: boolean}>(
      path`/claim/v1/${claimId}/reasons-view`,
    ),

  setStepClaim: (claimId: Id, step: {step: ClaimStep}) =>
    put(path`/claims/v1/${claimId}/set-step`, step),

  claimCancel: (claimId: Id, cancelReasonId?: number, comment = '') =>
    put<Claim>(path`/claims/v1/${claimId}/cancel`, {cancelReasonId, comment}),

  getClaimOrders: (claimId: Id, page = 1, query?: string) =>
    get<PageResponse<ClaimOrder> & {selectedOrdersCount?: number}>(
      path`/claims/v1/${claimId}/orders-view`,
      {page, query: query || undefined},
    ),

  /** `sid` is an article number or part of an item's name. */
  getClaimOrderItems: (claimId: Id, sid?: Id, page = 1) =>
    get<PageResponse<ClaimOrderItem> & ClaimCounts & {isVisibleButton?: boolean}>(
      path`/claim/v1/${claimId}/products-view`,
      {sid: sid || undefined, page},
    ),

  changeClaimItemSelected: (claimId: Id, itemId: Id, data: {selected: boolean; orderId?: number}) =>
    put<ClaimCounts & {selectedProductsCount?: number}>(
      path`/claim/v1/${claimId}/product/${itemId}`,
      data,
    ),

  changeClaimAllItemSelected: (claimId: Id, selected: boolean) =>
    put<{selectedProductsCount?: number}>(path`/claim/v1/${claimId}/products`, {selected}),

  /**
   * Adds items that the buyer received without ordering them. Returns the rejected article numbers.
   */
  addAnotherItemsInClaim: (claimId: Id, sids: string[]) =>
    post<InvalidClaimItem[]>(path`/claims/v1/${claimId}/products`, sids),

  updateItemInClaimNew: (claimItemId: Id, changes: object) =>
    put<{item?: ClaimedItem; needRefundDetails?: boolean}>(
      path`/claims/v1/claim-item/${claimItemId}`,
      changes,
    ),

  getUpdatedClaimItem: (claimItemId: Id) =>
    get<{item?: ClaimedItem}>(path`/claims/v1/claim-item/${claimItemId}`, {view: 'reason'}),

  deleteItemInClaim: (claimItemId: Id) => del(path`/claims/v1/claim-item/${claimItemId}`),
};
