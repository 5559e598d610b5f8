import type {Claim} from 'App/api/records/claim';
import {Constants} from 'App/config/Constants';
import {mapValues} from 'es-toolkit/object/mapValues';
import {type ActionsOf, createReducer} from './actions';
import {ALL_CLAIMS, claimListActions, claimListHandlers} from './claim/claims';
import {claimDraftActions, claimDraftHandlers} from './claim/draft';
import {
  type ClaimData,
  type ClaimState,
  INITIAL_STATE,
  markListsStale,
  NEW_CLAIM,
  type OrderedItem,
  toOrderedItemId,
} from './claim/state';
import {selectPendingMutation} from './mutations';
import {markStale, type PagedList} from './pagedList';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';
import type {stuffActions} from './stuff';

export const claimActions = {...claimListActions, ...claimDraftActions};

/**
 * Marks everything that shows claims as stale. On a new day, the shop may have answered some of
 * them.
 */
const markAllStale = (state: ClaimState): ClaimState =>
  markListsStale({
    ...state,
    claims: mapValues(
      state.claims,
      claim => claim && {...claim, claimItems: markStale(claim.claimItems)},
    ),
  });

export const reducer = createReducer<
  ClaimState,
  ActionsOf<typeof claimActions> | SignOut | ReturnType<typeof stuffActions.dayBegan>
>(INITIAL_STATE, {
  DAY_BEGAN: markAllStale,
  ...resetOnSignOut(INITIAL_STATE),
  ...claimListHandlers,
  ...claimDraftHandlers,
});

export const selectPagedClaims = ({claim}: RootState, tab = ALL_CLAIMS): PagedList<Claim> =>
  claim.claimLists[tab] ?? Constants.object;

/** Finds a claim's entry in the lists. `selectClaimData` returns the data of its pages. */
export const selectClaim = ({claim}: RootState, claimId: number): Claim | undefined =>
  Object.values(claim.claimLists)
    .flatMap(({items = []}) => items)
    .find(({id}) => id === claimId);

export const selectOrderItems = ({claim}: RootState, orderId: number): PagedList<OrderedItem> =>
  claim.orderItems[orderId] ?? Constants.object;

export const selectClaimData = ({claim}: RootState, claimId: number): ClaimData =>
  claim.claims[claimId] ?? NEW_CLAIM;

/** Whether changes to a claim are still being saved. The user can't send the claim until then. */
export const selectIsClaimChanging = (state: RootState, claimId: number) => {
  const isOfClaim = (choice: {claimId: number}) => choice.claimId === claimId;
  const {updateClaimItemRequest, setStepClaimRequest} = claimActions;
  return (
    !!selectPendingMutation(state, updateClaimItemRequest, isOfClaim) ||
    !!selectPendingMutation(state, setStepClaimRequest, isOfClaim)
  );
};

/**
 * Whether an order is selected for a claim. A pending choice of the user overrides the server's
 * data.
 */
export const selectIsOrderInClaim = (state: RootState, claimId: number, orderId: number): boolean =>
  selectPendingMutation(
    state,
    claimActions.setOrderInClaimRequest,
    choice => choice.claimId === claimId && choice.orderId === orderId,
  )?.selected ??
  !!selectClaimData(state, claimId).claimOrders.items?.find(({id}) => id === orderId)?.selected;

/**
 * Whether an item of an order is selected for a claim. A pending choice of the user overrides the
 * server's data.
 */
export const selectIsItemInClaim = (state: RootState, claimId: number, id: OrderedItem['id']) =>
  selectPendingMutation(
    state,
    claimActions.changeSelectedItemRequest,
    choice => choice.claimId === claimId && toOrderedItemId(choice.orderId, choice.itemId) === id,
  )?.selected ??
  !!selectClaimData(state, claimId).claimOrderItems.items?.find(item => item.id === id)?.isSelected;
