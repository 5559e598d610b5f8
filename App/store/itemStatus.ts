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

/** The buyer sets an item's quantity in the cart, or takes the item out. */
export type CartChange =
  | ReturnType<typeof cartActions.cartUpdateItemRequest>
  | ReturnType<typeof cartActions.cartRemoveItemRequest>;

type PendingChange = {
  /** The buyer's last wish. Older ones may still be on their way; their answers don't show. */
  last: CartChange;
  /** The quantity that the server is known to have; undefined where nobody knew it at the press. */
  serverQty?: number;
};

export type ItemStatusState = {
  fetching: boolean;
  /** By the list that asked (normally a screen's route key), then by item. */
  list: Record<string, StatusesById>;
  /** By item: the wishes that the server hasn't answered yet. Until then `list` shows their quantity. */
  pendingChanges: Record<string, PendingChange>;
  /** Items whose quantity the buyer is still choosing: the cart hears of the last press only. */
  beingChosen: readonly number[];
  /** By item: the quantities in the rows of the cart. They count until a status has come. */
  rowQty: Record<string, number>;
};

export const INITIAL_STATE: ItemStatusState = {
  fetching: false,
  list: {},
  pendingChanges: {},
  beingChosen: [],
  rowQty: {},
};

export const itemStatusActions = createActions({
  /** Without a list the answer goes to the screen in front. Ids can come joined by ",". */
  itemStatusRequest: (fields: {
    ids: number | string | (number | string)[];
    listId?: string;
    /** Hints at fees on small quantities wait for the answer. */
    withCheckRetail?: boolean;
  }) => fields,
  itemStatusSuccess: (data: {items?: ItemStatus[]}, listId?: string) => ({data, listId}),
  itemStatusFailure: () => undefined,
  startFetching: () => undefined,
  disableFetching: () => undefined,
  clearItemStatusList: (listId?: string) => ({listId}),
  /**
   * The server has answered to a change of the cart and has `qty` of the item now; undefined where nobody knows, as
   * after a time-out. Every change has to be followed by this action.
   */
  update: (change: CartChange, qty?: number) => ({change, qty}),
  chooseQty: (itemId: number, isBeingChosen: boolean) => ({itemId, isBeingChosen}),
  /** The id of the wish list's entry, 1 while that isn't known, or 0. */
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

/** Changes an item's status wherever it is listed. */
const changeItem = (
  state: ItemStatusState,
  itemId: number,
  change: (status: ItemStatus) => ItemStatus,
): ItemStatusState =>
  findStatus(state.list, itemId)
    ? {
        ...state,
        list: mapValues(state.list, statuses => {
          const status = statuses[itemId];
          return status ? {...statuses, [itemId]: change(status)} : statuses;
        }),
      }
    : state;

const getWishedQty = (change: CartChange) => ('qty' in change ? change.qty : 0);

/** How many of an item lie in the cart; undefined when nobody has said it yet. */
const findQty = ({list, rowQty}: ItemStatusState, itemId: number): number | undefined => {
  const status = findStatus(list, itemId);
  return status ? (status.cart_item?.qty ?? 0) : rowQty[itemId];
};

/** The buyer has put an item into the cart that may have lain there already. */
const isUnseen = ({last, serverQty}: PendingChange) =>
  serverQty === undefined && getWishedQty(last) > 0;

/**
 * Adding an item mustn't lower a quantity that the buyer hasn't seen. If the cart has as many already, the change stays
 * unseen, and its worker doesn't send it.
 */
const learnQty = (pending: PendingChange, qty: number): PendingChange =>
  isUnseen(pending) && qty >= getWishedQty(pending.last) ? pending : {...pending, serverQty: qty};

const beginChange = (state: ItemStatusState, change: CartChange): ItemStatusState => {
  const {id} = change.item;
  const before = state.pendingChanges[id];
  const pending = {last: change, serverQty: before ? before.serverQty : findQty(state, id)};
  return {
    ...(isUnseen(pending)
      ? state
      : changeItem(state, id, status => withQty(status, getWishedQty(change)))),
    pendingChanges: {...state.pendingChanges, [id]: pending},
  };
};

/** The first page replaces the list of the cart's rows, unless it only brings some of them up to date. */
const readRows = (
  state: ItemStatusState,
  {data, page = 1, isChangeItems}: ReturnType<typeof cartActions.cartSuccess>,
): ItemStatusState => ({
  ...state,
  rowQty: {
    ...((page > 1 || isChangeItems) && state.rowQty),
    ...Object.fromEntries((data.itemList ?? []).map(({id, qty = 0}) => [id, qty])),
  },
});

/** Rows have left the cart, or all that were there. What the buyer has wished for since still shows. */
const clearRows = (
  {list, pendingChanges, ...state}: ItemStatusState,
  {items}: ReturnType<typeof cartActions.clearCartSuccess>,
): ItemStatusState => {
  const isGone = (status?: ItemStatus) => !items || items.includes(status?.cart_item?.id ?? 0);
  return {
    ...state,
    rowQty: Constants.object,
    pendingChanges: mapValues(pendingChanges, (pending, id) =>
      isGone(findStatus(list, Number(id))) ? {...pending, serverQty: 0} : pending,
    ),
    list: mapValues(list, statuses =>
      mapValues(statuses, (status, id) =>
        status.cart_item && !pendingChanges[id] && isGone(status)
          ? {...status, cart_item: null}
          : status,
      ),
    ),
  };
};

const started = (state: ItemStatusState): ItemStatusState => ({...state, fetching: true});
const ended = (state: ItemStatusState): ItemStatusState => ({...state, fetching: false});

export const reducer = createReducer<
  ItemStatusState,
  | ActionsOf<typeof itemStatusActions>
  | CartChange
  | ReturnType<typeof cartActions.cartSuccess>
  | ReturnType<typeof cartActions.clearCartSuccess>
  | SignOut
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),

  ITEM_STATUS_REQUEST: started,
  ITEM_STATUS_SUCCESS: (state, {data, listId}) => {
    const statuses: StatusesById = {};
    const pendingChanges = {...state.pendingChanges};
    for (const status of data.items ?? []) {
      if (status.id) {
        const before = pendingChanges[status.id];
        const pending = before && learnQty(before, status.cart_item?.qty ?? 0);
        if (pending) {
          pendingChanges[status.id] = pending;
        }
        statuses[status.id] =
          pending && !isUnseen(pending) ? withQty(status, getWishedQty(pending.last)) : status;
      }
    }
    return {
      ...state,
      fetching: false,
      pendingChanges,
      list: mergeIntoLists(state.list, statuses, listId),
    };
  },
  ITEM_STATUS_FAILURE: ended,
  START_FETCHING: started,
  DISABLE_FETCHING: ended,
  CLEAR_ITEM_STATUS_LIST: (state, {listId}) => ({
    ...state,
    fetching: false,
    list: listId ? omit(state.list, [listId]) : Constants.object,
    rowQty: listId ? state.rowQty : Constants.object,
  }),

  CART_UPDATE_ITEM_REQUEST: beginChange,
  CART_REMOVE_ITEM_REQUEST: beginChange,
  CART_SUCCESS: readRows,
  CLEAR_CART_SUCCESS: clearRows,
  UPDATE: (state, {change, qty}) => {
    const {id} = change.item;
    const pending = state.pendingChanges[id];
    if (!pending) {
      return state;
    }
    const known = qty === undefined ? state : {...state, rowQty: {...state.rowQty, [id]: qty}};
    if (pending.last !== change) {
      const renewed = qty === undefined ? pending : learnQty(pending, qty);
      return {...known, pendingChanges: {...state.pendingChanges, [id]: renewed}};
    }
    return {
      ...(qty === undefined ? known : changeItem(known, id, status => withQty(status, qty))),
      pendingChanges: omit(state.pendingChanges, [String(id)]),
    };
  },
  CHOOSE_QTY: (state, {itemId, isBeingChosen}) => {
    const others = state.beingChosen.filter(id => id !== itemId);
    return {...state, beingChosen: isBeingChosen ? [...others, itemId] : others};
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
 * How many of an item the buyer wants in the cart: the last press counts, though the server hasn't
 * agreed yet. `otherwise` counts where neither a status nor a row of the cart tells.
 */
export const selectCartQty = ({itemStatus}: RootState, itemId: number, otherwise = 0): number => {
  const pending = itemStatus.pendingChanges[itemId];
  if (pending) {
    return isUnseen(pending) ? 0 : getWishedQty(pending.last);
  }
  return findQty(itemStatus, itemId) ?? otherwise;
};

/** The buyer has added an item of which nobody knows whether it is in the cart: the server is asked. */
export const selectIsQtyPending = ({itemStatus}: RootState, itemId: number): boolean => {
  const pending = itemStatus.pendingChanges[itemId];
  return pending !== undefined && isUnseen(pending);
};

/** The buyer has added an item that the server is known not to have yet. */
export const selectIsBeingAdded = ({itemStatus}: RootState, itemId: number): boolean =>
  itemStatus.pendingChanges[itemId]?.serverQty === 0;

/** How many the server has of an item that is being changed. */
export const selectServerQty = ({itemStatus, cart}: RootState, itemId: number): number =>
  itemStatus.pendingChanges[itemId]?.serverQty ??
  cart.removedRows.find(({id}) => id === itemId)?.row?.qty ??
  0;

const findWhere = (list: ItemStatusState['list'], isWanted: (status: ItemStatus) => boolean) => {
  for (const statuses of Object.values(list)) {
    const status = Object.values(statuses).find(isWanted);
    if (status) {
      return status;
    }
  }
};

export const selectItemStatusBySid = (list: ItemStatusState['list'], itemSid: number) =>
  findWhere(list, ({sid}) => sid === itemSid);

/** The ids of the items with a status that `isWanted` accepts. */
export const selectItemIdsWhere = (
  {itemStatus}: RootState,
  isWanted: (status: ItemStatus) => boolean,
): number[] => {
  const statuses = Object.values(itemStatus.list).flatMap(Object.values<ItemStatus>);
  return uniq(statuses.flatMap(status => (status.id && isWanted(status) ? status.id : [])));
};

/** What the cart's workers need to know of an item whose quantity is being changed. */
export const selectPendingChange = (
  {itemStatus}: RootState,
  itemId: number,
): PendingChange | undefined => itemStatus.pendingChanges[itemId];

/** An item counts as in stock until its status says otherwise. */
export const itemInStockSelector = (status?: ItemStatus | null) =>
  !status ||
  Object.keys(status).length === 0 ||
  (status.is_available_in_settlement === true &&
    (status.is_enough === true || Number(status.balance) > 0));

/** Whether an item can be bought; if not, whether it is sold in the buyer's settlement at all. */
export const selectStock = (state: RootState, itemId: number) => {
  const status = selectItemStatus(state, itemId);
  if (itemInStockSelector(status)) {
    return 'inStock';
  }
  return status.is_available_in_settlement ? 'soldOut' : 'notSoldHere';
};
