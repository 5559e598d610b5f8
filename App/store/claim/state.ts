import type {
  Claim,
  ClaimCancelReason,
  ClaimedItem,
  ClaimOrder,
  ClaimOrderItem,
  ClaimPageView,
  ClaimStatusTab,
} from 'App/api/records/claim';
import {withoutKeys} from 'App/helpers/collections';
import type {Creators, HandlersOf} from 'App/store/actions';
import {markStale, type PagedList, toQueryKey, withoutEntry} from 'App/store/pagedList';
import {mapValues} from 'es-toolkit/object/mapValues';

/**
 * Item of an order that can be claimed. Several orders can contain the same item, so `id` combines
 * order and item.
 */
export type OrderedItem = Omit<ClaimOrderItem, 'id'> & {id: string; itemId: number};

export const toOrderedItemId = (orderId: number | undefined, itemId: number) =>
  `${orderId}-${itemId}`;

export type ClaimData = {
  /** Content above the items on the claim's page. */
  claimInfo?: ClaimPageView;

  /** Items of a submitted claim. */
  claimItems: PagedList<ClaimedItem>;
  cancelReasons: ClaimCancelReason[];

  /** For a draft: the orders that the user can select. */
  claimOrders: PagedList<ClaimOrder>;
  /** For a draft: the items that the user can select. */
  claimOrderItems: PagedList<OrderedItem>;
  /** For a draft: the selected items, with the reasons for the claim. */
  actualClaim: PagedList<ClaimedItem>;
  /** Counted by the server, because some pages may not be loaded. */
  selectedOrdersCount: number;
  selectedItemsCount: number;
  isAllSelected: boolean;
  /** Whether to show the button that selects all items. */
  isVisibleButton: boolean;
  /** Whether the user still has to enter a bank account for the refund. */
  needRefundDetails: boolean;
};

export type ClaimState = {
  /** Lists of claims, by the id of their status tab. */
  claimLists: Record<string, PagedList<Claim>>;
  statuses: ClaimStatusTab[];
  /** Whether the user can create claims. False if they have no orders. */
  isAllowed: boolean;
  isCreating: boolean;
  /** Id of the claim that was submitted last. Its steps can't change any more. */
  sentId?: number;
  claims: Record<string, ClaimData | undefined>;
  /** Items that can be claimed, by order id. */
  orderItems: Record<string, PagedList<OrderedItem>>;
};

export const INITIAL_STATE: ClaimState = {
  claimLists: {},
  statuses: [],
  isAllowed: true,
  isCreating: false,
  claims: {},
  orderItems: {},
};

export const NEW_CLAIM: ClaimData = {
  claimItems: {},
  cancelReasons: [],
  claimOrders: {},
  claimOrderItems: {},
  actualClaim: {},
  selectedOrdersCount: 0,
  selectedItemsCount: 0,
  isAllSelected: false,
  isVisibleButton: false,
  needRefundDetails: false,
};

export type ClaimHandlers<Actions extends Creators> = HandlersOf<ClaimState, Actions>;

/** Query key for a list of claims, or a list within a claim. `query` is the search text. */
export const toClaimQueryKey = (query = '') => toQueryKey({query});

/** Adds the claim if it isn't stored yet. */
export const changeClaim = (
  state: ClaimState,
  claimId: number,
  change: (claim: ClaimData) => Partial<ClaimData>,
): ClaimState => {
  const claim = state.claims[claimId] ?? NEW_CLAIM;
  return {...state, claims: {...state.claims, [claimId]: {...claim, ...change(claim)}}};
};

type ListName = 'claimItems' | 'claimOrders' | 'claimOrderItems' | 'actualClaim';

export const changeClaimList = <Name extends ListName>(
  state: ClaimState,
  claimId: number,
  name: Name,
  change: (pages: ClaimData[Name]) => ClaimData[Name],
): ClaimState => changeClaim(state, claimId, claim => ({[name]: change(claim[name])}));

export const withoutClaim = (state: ClaimState, claimId: number): ClaimState => ({
  ...state,
  claimLists: mapValues(state.claimLists, pages => withoutEntry(pages, claimId)),
  claims: withoutKeys(state.claims, claimId),
});

/**
 * Marks all lists of claims as stale, because they show what each claim is about. The focused
 * screen reloads its list.
 */
export const markListsStale = (state: ClaimState): ClaimState => ({
  ...state,
  claimLists: mapValues(state.claimLists, markStale),
});
