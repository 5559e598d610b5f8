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

/** Goods of an order that can be claimed. The same goods may stand in several orders, so each entry has an id of its own. */
export type OrderedItem = Omit<ClaimOrderItem, 'id'> & {id: string; itemId: number};

export const toOrderedItemId = (orderId: number | undefined, itemId: number) =>
  `${orderId}-${itemId}`;

/** All that is known of one claim. */
export type ClaimData = {
  /** What stands above its items. */
  claimInfo?: ClaimPageView;

  /** Its items once it was sent. */
  claimItems: PagedList<ClaimedItem>;
  cancelReasons: ClaimCancelReason[];

  /** What a draft is made of, step by step: orders, their goods, and what is wrong with the chosen ones. */
  claimOrders: PagedList<ClaimOrder>;
  claimOrderItems: PagedList<OrderedItem>;
  actualClaim: PagedList<ClaimedItem>;
  /** As the server counts them. */
  selectedOrdersCount: number;
  selectedItemsCount: number;
  isAllSelected: boolean;
  /** All goods can be chosen at once. */
  isVisibleButton: boolean;
  /** The money goes back to a bank account, which is still to be named. */
  needRefundDetails: boolean;
};

export type ClaimState = {
  /** By the id of their status tab. */
  claimLists: Record<string, PagedList<Claim>>;
  statuses: ClaimStatusTab[];
  /** False for a user without orders: there is nothing to claim. */
  isAllowed: boolean;
  isCreating: boolean;
  /** The claim that was sent last: it has no more steps. */
  sentId?: number;
  claims: Record<string, ClaimData | undefined>;
  /** What an order holds that can be claimed, by the order's id. */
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

/** The question that a list of claims, or of a claim, answers: what was looked for in it. */
export const toClaimQueryKey = (query = '') => toQueryKey({query});

export const changeClaim = (
  state: ClaimState,
  claimId: number,
  change: (claim: ClaimData) => Partial<ClaimData>,
): ClaimState => {
  const claim = state.claims[claimId] ?? NEW_CLAIM;
  return {...state, claims: {...state.claims, [claimId]: {...claim, ...change(claim)}}};
};

type ListName = 'claimItems' | 'claimOrders' | 'claimOrderItems' | 'actualClaim';

/** Changes one of a claim's lists. */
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

/** Lists show what claims are about: they ask anew as soon as they are in sight. */
export const markListsStale = (state: ClaimState): ClaimState => ({
  ...state,
  claimLists: mapValues(state.claimLists, markStale),
});
