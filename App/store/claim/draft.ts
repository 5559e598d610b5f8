import type {ClaimedItem, ClaimOrder, ClaimStep, InvalidClaimItem} from 'App/api/records/claim';
import type {AttachedFile} from 'App/api/records/file';
import type {PageResponse} from 'App/api/records/list';
import {withoutNulls} from 'App/helpers/server/coerce';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {
  changeEntries,
  changeEntry,
  changeList,
  failPage,
  markStale,
  requestPage,
  storePage,
  withoutEntry,
} from 'App/store/pagedList';
import {
  type ClaimData,
  type ClaimHandlers,
  type ClaimState,
  changeClaim,
  changeClaimList,
  markListsStale,
  type OrderedItem,
  toClaimQueryKey,
  toOrderedItemId,
  withoutClaim,
} from './state';

type InClaim = {claimId: number};
type OrderChoice = InClaim & {orderId: number; selected: boolean};
/** `orderId` is undefined for items that the user received without ordering them. */
type ItemChoice = InClaim & {orderId?: number; itemId: number; selected: boolean};
type ItemCounts = {selectedItemsCount: number; isAllSelected: boolean};
type OfItem = InClaim & {claimItemId: number};

/** Actions for the steps of a draft. The server saves each choice immediately. */
export const claimDraftActions = createActions({
  /**
   * The server may or may not have saved a change. Marks the claim's orders and items as stale, so
   * that they reload.
   */
  claimChoiceLost: (claimId: number) => ({claimId}),

  setStepClaimRequest: (fields: InClaim & {step: ClaimStep} & FormCallbacks<void>) => fields,
  setStepClaimSuccess: (claimId: number, step: ClaimStep) => ({claimId, step}),

  /** `query` contains digits of an order number. */
  claimOrdersRequest: (fields: InClaim & {page?: number; query?: string}) => fields,
  claimOrdersSuccess: (
    fields: InClaim & {data: PageResponse<ClaimOrder>; selectedOrdersCount: number},
  ) => fields,
  claimOrdersFailure: (claimId: number) => ({claimId}),
  setOrderInClaimRequest: (fields: OrderChoice) => fields,
  setOrderInClaimSuccess: (fields: OrderChoice & {selectedOrdersCount: number}) => fields,

  getOrderItemsRequest: (fields: {orderId: number; page?: number}) => fields,
  getOrderItemsSuccess: (orderId: number, data: PageResponse<OrderedItem>) => ({orderId, data}),
  getOrderItemsFailure: (orderId: number) => ({orderId}),

  /** `sid` is a name or an article number to search for. */
  claimItemsRequest: (fields: InClaim & {page?: number; sid?: string}) => fields,
  claimItemsSuccess: (
    fields: InClaim & ItemCounts & {data: PageResponse<OrderedItem>; isVisibleButton: boolean},
  ) => fields,
  claimItemsFailure: (claimId: number) => ({claimId}),
  changeSelectedItemRequest: (fields: ItemChoice) => fields,
  changeSelectedItemSuccess: (fields: ItemChoice & ItemCounts) => fields,
  /**
   * The new selection appears only after the response, because only the server knows which items
   * can't be selected.
   */
  changeAllItemsSelectedRequest: (claimId: number, selected: boolean) => ({claimId, selected}),
  changeAllItemsSelectedSuccess: (fields: InClaim & ItemCounts) => fields,
  /**
   * Adds items that the user received without ordering them, by article number. `onSuccess` gets
   * those that the server has rejected.
   */
  addAnotherItemsInClaimRequest: (
    fields: InClaim & {sids: string[]} & FormCallbacks<InvalidClaimItem[]>,
  ) => fields,
  addAnotherItemsInClaimSuccess: (claimId: number) => ({claimId}),

  getClaimItemsRequest: (claimId: number) => ({claimId}),
  getClaimItemsSuccess: (fields: InClaim & {items: ClaimedItem[]; needRefundDetails: boolean}) =>
    fields,
  getClaimItemsFailure: (claimId: number) => ({claimId}),
  updateClaimItemRequest: (
    fields: OfItem & {options: Record<string, unknown>} & FormCallbacks<ClaimedItem>,
  ) => fields,
  updateClaimItemSuccess: (fields: InClaim & {item: ClaimedItem; needRefundDetails?: boolean}) =>
    fields,
  deleteItemInClaimRequest: (fields: OfItem) => fields,
  deleteItemInClaimSuccess: (fields: OfItem) => fields,

  /**
   * Adds photos to a submitted claim. Files for a draft are uploaded as soon as the user selects
   * them (`useUploads`).
   */
  addPhotosInClaimItemRequest: (fields: OfItem & {photos: AttachedFile[]} & FormCallbacks<void>) =>
    fields,
});

/**
 * Changes a claim's items. Also marks `actualClaim` and the lists of claims as stale, because they
 * show these items.
 */
const changeGoods = (
  state: ClaimState,
  claimId: number,
  change: (claim: ClaimData) => Partial<ClaimData>,
) =>
  changeClaim(markListsStale(state), claimId, claim => ({
    actualClaim: markStale(claim.actualClaim),
    ...change(claim),
  }));

export const claimDraftHandlers: ClaimHandlers<typeof claimDraftActions> = {
  CLAIM_CHOICE_LOST: (state, {claimId}) =>
    changeGoods(state, claimId, ({claimOrders, claimOrderItems}) => ({
      claimOrders: markStale(claimOrders),
      claimOrderItems: markStale(claimOrderItems),
    })),

  // Remove a submitted claim from all lists, because it is no longer a draft. The lists reload and
  // then contain the claim with its new status.
  SET_STEP_CLAIM_SUCCESS: (state, {claimId, step}) =>
    step === 'createdClaim'
      ? {...markListsStale(withoutClaim(state, claimId)), sentId: claimId}
      : state,

  CLAIM_ORDERS_REQUEST: (state, {claimId, page, query}) =>
    changeClaimList(state, claimId, 'claimOrders', pages =>
      requestPage(pages, {queryKey: toClaimQueryKey(query), page}),
    ),
  CLAIM_ORDERS_SUCCESS: (state, {claimId, data, selectedOrdersCount}) =>
    changeClaim(state, claimId, ({claimOrders}) => ({
      claimOrders: storePage(claimOrders, data),
      selectedOrdersCount,
    })),
  CLAIM_ORDERS_FAILURE: (state, {claimId}) =>
    changeClaimList(state, claimId, 'claimOrders', failPage),
  SET_ORDER_IN_CLAIM_SUCCESS: (state, {claimId, orderId, selected, selectedOrdersCount}) =>
    changeGoods(state, claimId, ({claimOrders, claimOrderItems}) => ({
      selectedOrdersCount,
      claimOrders: changeEntry(claimOrders, orderId, order => ({...order, selected})),
      claimOrderItems: markStale(claimOrderItems),
    })),

  GET_ORDER_ITEMS_REQUEST: (state, {orderId, page}) => ({
    ...state,
    orderItems: changeList(state.orderItems, orderId, pages =>
      requestPage(pages, {queryKey: toClaimQueryKey(), page}),
    ),
  }),
  GET_ORDER_ITEMS_SUCCESS: (state, {orderId, data}) => ({
    ...state,
    orderItems: changeList(state.orderItems, orderId, pages => storePage(pages, data)),
  }),
  GET_ORDER_ITEMS_FAILURE: (state, {orderId}) => ({
    ...state,
    orderItems: changeList(state.orderItems, orderId, failPage),
  }),

  CLAIM_ITEMS_REQUEST: (state, {claimId, page, sid}) =>
    changeClaimList(state, claimId, 'claimOrderItems', pages =>
      requestPage(pages, {queryKey: toClaimQueryKey(sid), page}),
    ),
  CLAIM_ITEMS_SUCCESS: (state, {type: _type, claimId, data, ...counts}) =>
    changeClaim(state, claimId, ({claimOrderItems}) => ({
      ...counts,
      claimOrderItems: storePage(claimOrderItems, data),
    })),
  CLAIM_ITEMS_FAILURE: (state, {claimId}) =>
    changeClaimList(state, claimId, 'claimOrderItems', failPage),
  CHANGE_SELECTED_ITEM_SUCCESS: (
    state,
    {claimId, orderId, itemId, selected, selectedItemsCount, isAllSelected},
  ) =>
    changeGoods(state, claimId, ({claimOrderItems}) => ({
      selectedItemsCount,
      isAllSelected,
      claimOrderItems: changeEntry(claimOrderItems, toOrderedItemId(orderId, itemId), item => ({
        ...item,
        isSelected: selected,
      })),
    })),
  CHANGE_ALL_ITEMS_SELECTED_SUCCESS: (state, {type: _type, claimId, ...counts}) =>
    changeGoods(state, claimId, ({claimOrderItems}) => ({
      ...counts,
      claimOrderItems: changeEntries(claimOrderItems, items =>
        items.map(item => (item.isDisabled ? item : {...item, isSelected: counts.isAllSelected})),
      ),
    })),
  ADD_ANOTHER_ITEMS_IN_CLAIM_SUCCESS: (state, {claimId}) =>
    changeGoods(state, claimId, ({claimOrderItems}) => ({
      claimOrderItems: markStale(claimOrderItems),
    })),

  GET_CLAIM_ITEMS_REQUEST: (state, {claimId}) =>
    changeClaimList(state, claimId, 'actualClaim', pages =>
      requestPage(pages, {queryKey: toClaimQueryKey()}),
    ),
  GET_CLAIM_ITEMS_SUCCESS: (state, {claimId, items, needRefundDetails}) =>
    changeClaim(state, claimId, ({actualClaim}) => ({
      actualClaim: storePage(actualClaim, {items}),
      needRefundDetails,
    })),
  GET_CLAIM_ITEMS_FAILURE: (state, {claimId}) =>
    changeClaimList(state, claimId, 'actualClaim', failPage),
  // Merge the changes into the claim's items, because the items of a submitted claim have
  // additional fields. Null removes a field.
  UPDATE_CLAIM_ITEM_SUCCESS: (state, {claimId, item, needRefundDetails}) =>
    changeClaim(state, claimId, claim => ({
      actualClaim: changeEntry(claim.actualClaim, item.id, () => withoutNulls(item)),
      claimItems: changeEntry(claim.claimItems, item.id, claimItem =>
        withoutNulls({...claimItem, ...item}),
      ),
      needRefundDetails: needRefundDetails ?? claim.needRefundDetails,
    })),
  DELETE_ITEM_IN_CLAIM_SUCCESS: (state, {claimId, claimItemId}) =>
    changeGoods(state, claimId, ({actualClaim, claimOrderItems}) => ({
      actualClaim: withoutEntry(actualClaim, claimItemId),
      claimOrderItems: markStale(claimOrderItems),
    })),
};
