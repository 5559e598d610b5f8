import type {ItemStatus} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {mergeIntoLists} from 'App/helpers/collections';
import {uniq} from 'es-toolkit/array/uniq';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {cartActions} from './cart';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

type StatusesById = Record<string, ItemStatus>;

type CartChange =
  | ReturnType<typeof cartActions.cartUpdateItemRequest>
  | ReturnType<typeof cartActions.cartRemoveItemRequest>;

type PendingChange = {
  /** The user's last change. Responses to earlier changes don't affect the quantity on screen. */
  last: CartChange;
  /** Last quantity that the server has confirmed, if known. */
  serverQty?: number;
};

export type ItemStatusState = {
  fetching: boolean;
  /** Statuses by list id (usually a screen's route key), then by item id. */
  list: Record<string, StatusesById>;
  /**
   * Changes that the server hasn't confirmed yet, by item id. `list` already contains the new
   * quantities, except where the old ones were unknown.
   */
  pendingChanges: Record<string, PendingChange>;
  /**
   * Ids of the items whose quantity the user is still changing. Only the final quantity is sent.
   */
  changingIds: readonly number[];
  /** Quantities in the rows of the cart, by item id. Used for items whose status isn't loaded. */
  rowQty: Record<string, number>;
};

export const INITIAL_STATE: ItemStatusState = {
  fetching: false,
  list: {},
  pendingChanges: {},
  changingIds: [],
  rowQty: {},
};

export const itemStatusActions = createActions({
  /**
   * Without `listId`, the statuses belong to the active screen. `ids` can be a string of ids joined
   * by ",".
   */
  itemStatusRequest: (fields: {
    ids: number | string | (number | string)[];
    listId?: string;
    /** After the response, shows the pending toasts about the extra fee for small quantities. */
    withCheckRetail?: boolean;
  }) => fields,
  itemStatusSuccess: (data: {items?: ItemStatus[]}, listId?: string) => ({data, listId}),
  itemStatusFailure: () => undefined,
  startFetching: () => undefined,
  disableFetching: () => undefined,
  clearItemStatusList: (listId?: string) => ({listId}),
  /**
   * Ends a change of the cart. `qty` is the item's quantity on the server, or undefined if it is
   * unknown, for example after a timeout. Dispatch this action after every `CartChange`.
   */
  update: (change: CartChange, qty?: number) => ({change, qty}),
  setIsChoosingQty: (itemId: number, isBeingChosen: boolean) => ({itemId, isBeingChosen}),
  /**
   * `wish_item` is the id of the item's entry in the favourites, 1 if that id isn't known yet, or 0
   * if there is no entry.
   */
  updateWish: (itemId: number, wish_item: number) => ({itemId, wish_item}),
  updateCompare: (values: {itemId: number; value: number | null}[]) => ({values}),
  updateWaiting: (itemId: number, isWaiting: boolean) => ({itemId, isWaiting}),
});

const withQty = ({cart_item, ...status}: ItemStatus, qty: number): ItemStatus => ({
  ...status,
  cart_item: qty ? {...cart_item, qty} : {id: cart_item?.id},
});

const findStatus = (list: ItemStatusState['list'], itemId: number): ItemStatus | undefined =>
  Object.values(list).find(statuses => statuses[itemId])?.[itemId];

/** Changes an item's status in every list that contains it. */
const changeItem = (
  state: ItemStatusState,
  itemId: number,
  change: (status: ItemStatus) => ItemStatus,
): ItemStatusState => {
  if (!findStatus(state.list, itemId)) {
    return state;
  }
  const list = mapValues(state.list, statuses => {
    const status = statuses[itemId];
    return status ? {...statuses, [itemId]: change(status)} : statuses;
  });
  return {...state, list};
};

const getDesiredQty = (change: CartChange) => ('qty' in change ? change.qty : 0);

/** Quantity of an item in the cart. Undefined if it is unknown. */
const findQty = ({list, rowQty}: ItemStatusState, itemId: number): number | undefined => {
  const status = findStatus(list, itemId);
  return status ? (status.cart_item?.qty ?? 0) : rowQty[itemId];
};

/** Whether the user has added an item that may already have been in the cart. */
const isQtyUnknown = ({last, serverQty}: PendingChange) =>
  serverQty === undefined && getDesiredQty(last) > 0;

/**
 * Stores the server's quantity. Exception: the user has added an item before its quantity was
 * known, and the cart already contains as many or more. The quantity then stays unknown, so that
 * the saga doesn't send the lower one.
 */
const storeServerQty = (pending: PendingChange, qty: number): PendingChange =>
  isQtyUnknown(pending) && qty >= getDesiredQty(pending.last)
    ? pending
    : {...pending, serverQty: qty};

/**
 * Shows the new quantity before the server has confirmed it. Exception: if the app doesn't know
 * whether the cart already contains the item, no quantity is shown until the server has responded.
 */
const beginChange = (state: ItemStatusState, change: CartChange): ItemStatusState => {
  const {id} = change.item;
  const before = state.pendingChanges[id];
  const pending = {last: change, serverQty: before ? before.serverQty : findQty(state, id)};
  const next = {...state, pendingChanges: {...state.pendingChanges, [id]: pending}};
  return isQtyUnknown(pending)
    ? next
    : changeItem(next, id, status => withQty(status, getDesiredQty(change)));
};

/**
 * Stores the quantities in the loaded rows of the cart. Page 1 replaces all quantities, unless it
 * only updates some of the rows.
 */
const storeRowQty = (
  state: ItemStatusState,
  {data, page = 1, isChangeItems}: ReturnType<typeof cartActions.cartSuccess>,
): ItemStatusState => {
  const loadedQty = Object.fromEntries((data.itemList ?? []).map(({id, qty = 0}) => [id, qty]));
  const keepsOtherRows = page > 1 || isChangeItems;
  return {...state, rowQty: keepsOtherRows ? {...state.rowQty, ...loadedQty} : loadedQty};
};

/** Clears the quantities of the removed rows, or of all rows if `items` is undefined. */
const clearRows = (
  {list, pendingChanges, ...state}: ItemStatusState,
  {items}: ReturnType<typeof cartActions.clearCartSuccess>,
): ItemStatusState => {
  const isRemoved = (status?: ItemStatus) => !items || items.includes(status?.cart_item?.id ?? 0);
  const clearQty = (status: ItemStatus, id: string) => {
    // Keep the quantity if the user has changed it since.
    const isChanging = !!pendingChanges[id];
    return status.cart_item && isRemoved(status) && !isChanging
      ? {...status, cart_item: null}
      : status;
  };
  const clearServerQty = (pending: PendingChange, id: string) =>
    isRemoved(findStatus(list, Number(id))) ? {...pending, serverQty: 0} : pending;
  return {
    ...state,
    // The cart reloads after this action, and then stores the quantities of the remaining rows.
    rowQty: Constants.object,
    pendingChanges: mapValues(pendingChanges, clearServerQty),
    list: mapValues(list, statuses => mapValues(statuses, clearQty)),
  };
};

const startLoading = (state: ItemStatusState): ItemStatusState => ({...state, fetching: true});
const stopLoading = (state: ItemStatusState): ItemStatusState => ({...state, fetching: false});

export const reducer = createReducer<
  ItemStatusState,
  | ActionsOf<typeof itemStatusActions>
  | CartChange
  | ReturnType<typeof cartActions.cartSuccess>
  | ReturnType<typeof cartActions.clearCartSuccess>
  | SignOut
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),

  ITEM_STATUS_REQUEST: startLoading,
  ITEM_STATUS_SUCCESS: (state, {data, listId}) => {
    const statuses: StatusesById = {};
    const pendingChanges = {...state.pendingChanges};
    for (const status of data.items ?? []) {
      if (status.id) {
        const before = pendingChanges[status.id];
        const pending = before && storeServerQty(before, status.cart_item?.qty ?? 0);
        if (pending) {
          pendingChanges[status.id] = pending;
        }
        // Until a change is confirmed, show the quantity that the user has chosen.
        statuses[status.id] =
          pending && !isQtyUnknown(pending) ? withQty(status, getDesiredQty(pending.last)) : status;
      }
    }
    return {
      ...state,
      fetching: false,
      pendingChanges,
      list: mergeIntoLists(state.list, statuses, listId),
    };
  },
  ITEM_STATUS_FAILURE: stopLoading,
  START_FETCHING: startLoading,
  DISABLE_FETCHING: stopLoading,
  CLEAR_ITEM_STATUS_LIST: (state, {listId}) => ({
    ...state,
    fetching: false,
    list: listId ? omit(state.list, [listId]) : Constants.object,
    rowQty: listId ? state.rowQty : Constants.object,
  }),

  CART_UPDATE_ITEM_REQUEST: beginChange,
  CART_REMOVE_ITEM_REQUEST: beginChange,
  CART_SUCCESS: storeRowQty,
  CLEAR_CART_SUCCESS: clearRows,
  UPDATE: (state, {change, qty}) => {
    const {id} = change.item;
    const pending = state.pendingChanges[id];
    if (!pending) {
      return state;
    }
    const next = qty === undefined ? state : {...state, rowQty: {...state.rowQty, [id]: qty}};
    // The user has changed the quantity again, so keep showing the newer quantity.
    if (pending.last !== change) {
      const updated = qty === undefined ? pending : storeServerQty(pending, qty);
      return {...next, pendingChanges: {...state.pendingChanges, [id]: updated}};
    }
    return {
      ...(qty === undefined ? next : changeItem(next, id, status => withQty(status, qty))),
      pendingChanges: omit(state.pendingChanges, [String(id)]),
    };
  },
  SET_IS_CHOOSING_QTY: (state, {itemId, isBeingChosen}) => {
    const others = state.changingIds.filter(id => id !== itemId);
    return {...state, changingIds: isBeingChosen ? [...others, itemId] : others};
  },
  UPDATE_WISH: (state, {itemId, wish_item}) =>
    changeItem(state, itemId, status => ({...status, wish_item})),
  UPDATE_WAITING: (state, {itemId, isWaiting}) =>
    changeItem(state, itemId, status => ({...status, is_in_waiting_list: isWaiting})),
  UPDATE_COMPARE: (state, {values}) =>
    values.reduce(
      (changed, {itemId, value}) =>
        changeItem(changed, itemId, status => ({...status, comparison_category_id: value})),
      state,
    ),
});

export const selectItemStatusAllItems = ({itemStatus}: RootState) => itemStatus.list;

export const selectItemStatus = ({itemStatus}: RootState, itemId: number): ItemStatus =>
  findStatus(itemStatus.list, itemId) ?? Constants.object;

/**
 * Quantity that the user wants in the cart, even if the server hasn't confirmed it yet. Returns 0
 * while it is unknown whether the cart already contains the item. `fallback` applies if neither the
 * item's status nor its cart row is loaded.
 */
export const selectCartQty = ({itemStatus}: RootState, itemId: number, fallback = 0): number => {
  const pending = itemStatus.pendingChanges[itemId];
  if (pending) {
    return isQtyUnknown(pending) ? 0 : getDesiredQty(pending.last);
  }
  return findQty(itemStatus, itemId) ?? fallback;
};

/** Whether the user has added an item whose quantity in the cart is still unknown. */
export const selectIsQtyPending = ({itemStatus}: RootState, itemId: number): boolean => {
  const pending = itemStatus.pendingChanges[itemId];
  return pending !== undefined && isQtyUnknown(pending);
};

/** Whether the user has added an item that isn't in the server's cart yet. */
export const selectIsBeingAdded = ({itemStatus}: RootState, itemId: number): boolean =>
  itemStatus.pendingChanges[itemId]?.serverQty === 0;

/** Quantity on the server of an item that the user is changing. */
export const selectServerQty = ({itemStatus, cart}: RootState, itemId: number): number =>
  itemStatus.pendingChanges[itemId]?.serverQty ??
  cart.removedRows.find(({id}) => id === itemId)?.row?.qty ??
  0;

const findFirstStatus = (
  list: ItemStatusState['list'],
  isWanted: (status: ItemStatus) => boolean,
) => {
  for (const statuses of Object.values(list)) {
    const status = Object.values(statuses).find(isWanted);
    if (status) {
      return status;
    }
  }
};

export const selectItemStatusBySid = (list: ItemStatusState['list'], itemSid: number) =>
  findFirstStatus(list, ({sid}) => sid === itemSid);

export const selectItemIdsWhere = (
  {itemStatus}: RootState,
  isWanted: (status: ItemStatus) => boolean,
): number[] => {
  const statuses = Object.values(itemStatus.list).flatMap(Object.values<ItemStatus>);
  return uniq(statuses.flatMap(status => (status.id && isWanted(status) ? status.id : [])));
};

export const selectPendingChange = (
  {itemStatus}: RootState,
  itemId: number,
): PendingChange | undefined => itemStatus.pendingChanges[itemId];

/** Items without a status count as in stock. */
export const itemInStockSelector = (status?: ItemStatus | null) =>
  !status ||
  Object.keys(status).length === 0 ||
  (status.is_available_in_settlement === true &&
    (status.is_enough === true || Number(status.balance) > 0));

export const selectStock = (state: RootState, itemId: number) => {
  const status = selectItemStatus(state, itemId);
  if (itemInStockSelector(status)) {
    return 'inStock';
  }
  return status.is_available_in_settlement ? 'soldOut' : 'notSoldHere';
};
