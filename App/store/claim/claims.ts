import type {
  Claim,
  ClaimCancelReason,
  ClaimedItem,
  ClaimNote,
  ClaimPageView,
  ClaimStatusTab,
} from 'App/api/records/claim';
import type {PageResponse} from 'App/api/records/list';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {
  changeEntry,
  changeList,
  failPage,
  markStale,
  requestPage,
  storePage,
} from 'App/store/pagedList';
import {mapValues} from 'es-toolkit/object/mapValues';
import {
  type ClaimHandlers,
  changeClaim,
  changeClaimList,
  markListsStale,
  toClaimQueryKey,
  withoutClaim,
} from './state';

/** Id of the status tab that lists all claims. */
export const ALL_CLAIMS = 'all';

/**
 * Actions for the lists of claims and for claims as a whole. See `claimDraftActions` for the steps
 * of a draft.
 */
export const claimListActions = createActions({
  claimListRequest: (
    fields: {
      /** Id of a status tab. */
      filter?: string;
      page?: number;
      /** Also check whether the user has any orders. */
      checkOrders?: boolean;
    } = {},
  ) => fields,
  claimListSuccess: (fields: {data: PageResponse<Claim>; filter?: string; isAllowed?: boolean}) =>
    fields,
  claimListFailure: (filter?: string) => ({filter}),
  claimsStatusesRequest: () => undefined,
  claimsStatusesSuccess: (data: ClaimStatusTab[]) => ({data}),

  createClaimRequest: (onSuccess?: (claimId: number) => void) => ({onSuccess}),
  /** Creates a claim about an order. The user selects its items in the next step. */
  createClaimFromOrdersListRequest: (
    claimData: {orderId: number},
    onSuccess?: (claimId: number) => void,
  ) => ({claimData, onSuccess}),
  createClaimSuccess: () => undefined,
  createClaimFailure: () => undefined,
  deleteClaimRequest: (claimId: number) => ({claimId}),
  deleteClaimSuccess: (claimId: number) => ({claimId}),

  claimInfoRequest: (claimId: number) => ({claimId}),
  claimInfoSuccess: (claimId: number, data: ClaimPageView) => ({claimId, data}),
  claimRequest: (claimId: number) => ({claimId}),
  claimSuccess: (
    claimId: number,
    data: {items?: ClaimedItem[]; cancelReasons?: ClaimCancelReason[]},
  ) => ({claimId, data}),
  claimFailure: (claimId: number) => ({claimId}),
  claimCancelRequest: (
    fields: {claimId: number; cancelReasonId?: number; comment?: string} & FormCallbacks<void>,
  ) => fields,
  claimCancelSuccess: (claimId: number, data: Partial<Claim>) => ({claimId, data}),
  addItemCommentRequest: (
    fields: {
      claimId: number;
      itemId: number;
      entityType: string;
      comment: string;
    } & FormCallbacks<void>,
  ) => fields,
  addItemCommentSuccess: (fields: {claimId: number; itemId: number; comments: ClaimNote[]}) =>
    fields,
});

export const claimListHandlers: ClaimHandlers<typeof claimListActions> = {
  CLAIM_LIST_REQUEST: (state, {filter = ALL_CLAIMS, page}) => ({
    ...state,
    claimLists: changeList(state.claimLists, filter, pages =>
      requestPage(pages, {queryKey: toClaimQueryKey(), page}),
    ),
  }),
  CLAIM_LIST_SUCCESS: (state, {data, filter = ALL_CLAIMS, isAllowed = state.isAllowed}) => ({
    ...state,
    claimLists: changeList(state.claimLists, filter, pages => storePage(pages, data)),
    isAllowed,
  }),
  CLAIM_LIST_FAILURE: (state, {filter = ALL_CLAIMS}) => ({
    ...state,
    claimLists: changeList(state.claimLists, filter, failPage),
  }),
  CLAIMS_STATUSES_SUCCESS: (state, {data}) => ({...state, statuses: data}),

  CREATE_CLAIM_REQUEST: state => ({...state, isCreating: true}),
  CREATE_CLAIM_FROM_ORDERS_LIST_REQUEST: state => ({...state, isCreating: true}),
  CREATE_CLAIM_SUCCESS: state => markListsStale({...state, isCreating: false}),
  // Reload the lists: if only the response was lost, the server has created the draft.
  CREATE_CLAIM_FAILURE: state => markListsStale({...state, isCreating: false}),
  DELETE_CLAIM_SUCCESS: (state, {claimId}) => withoutClaim(state, claimId),

  CLAIM_INFO_SUCCESS: (state, {claimId, data}) =>
    changeClaim(state, claimId, () => ({claimInfo: data})),
  CLAIM_REQUEST: (state, {claimId}) =>
    changeClaimList(state, claimId, 'claimItems', pages =>
      requestPage(pages, {queryKey: toClaimQueryKey()}),
    ),
  CLAIM_SUCCESS: (state, {claimId, data}) =>
    changeClaim(state, claimId, ({claimItems}) => ({
      claimItems: storePage(claimItems, data),
      cancelReasons: data.cancelReasons ?? [],
    })),
  CLAIM_FAILURE: (state, {claimId}) => changeClaimList(state, claimId, 'claimItems', failPage),
  // Keep the loaded images, because the response contains none.
  CLAIM_CANCEL_SUCCESS: (state, {claimId, data}) =>
    markListsStale({
      ...changeClaim(state, claimId, ({claimItems}) => ({
        claimInfo: undefined,
        claimItems: markStale(claimItems),
      })),
      claimLists: mapValues(state.claimLists, pages =>
        changeEntry(pages, claimId, claim => ({...claim, ...data, images: claim.images})),
      ),
    }),
  ADD_ITEM_COMMENT_SUCCESS: (state, {claimId, itemId, comments}) =>
    changeClaimList(state, claimId, 'claimItems', pages =>
      changeEntry(pages, itemId, item => ({...item, comments})),
    ),
};
