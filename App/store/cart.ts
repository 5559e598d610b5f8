import type {
  CartDiscount,
  CartInfo,
  CartItem,
  CartItemResponse,
  CartResponse,
  PageMeta,
} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import {toList} from 'App/helpers/server/coerce';
import {keyBy} from 'es-toolkit/array/keyBy';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import {checkoutActions, checkoutHandlers} from './cart/checkout';
import {noticeActions, noticeHandlers} from './cart/notices';
import {selectionActions, selectionHandlers} from './cart/selection';
import {
  type CartState,
  changeCount,
  changeTotal,
  INITIAL_STATE,
  type ItemForCart,
  type RemovedRow,
  type RetailToast,
} from './cart/state';
import type {FormCallbacks} from './formCallbacks';
import {selectTemplateGift} from './gift';
import {changeEntries, withoutEntry} from './pagedList';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignIn, type SignOut} from './signOut';
import type {userActions} from './user';

export {type CartState, INITIAL_STATE, type ItemForCart};

const rowActions = createActions(
  {
    cartRequest: (
      fields: {
        /** Page 1 replaces all loaded rows. Later pages add to them. */
        page?: number;
        sort?: string;
        /** Only the selection has changed, so the delivery dates aren't reloaded. */
        isCalculated?: boolean;
        /** Updates the rows of `page` in place. Without `page`, updates all loaded pages. */
        isChangeItems?: boolean;
      } = {},
    ) => fields,
    cartSuccess: (fields: {
      data: CartResponse;
      page?: number;
      sort?: string;
      isChangeItems?: boolean;
    }) => fields,
    cartFailure: (page?: number) => ({page}),

    /** `qty` is the new quantity. Most of the other fields are for analytics. */
    cartUpdateItemRequest: (fields: {
      item: ItemForCart;
      qty: number;
      categoryId?: number;
      position?: number;
      typeId?: number;
      shouldRemoveFromRestrictedList?: boolean;
      onSuccess?: (itemId: number) => void;
      /**
       * Whether the user changes the quantity in a view that shows only this item. The item's
       * delivery is then reloaded, too.
       */
      isItemView?: boolean;
      algo?: string;
    }) => fields,
    cartUpdateItemSuccess: (data: CartItemResponse, isAdded?: boolean) => ({data, isAdded}),
    cartUpdateItemFailure: (fields: {
      item: ItemForCart;
      oldQty?: number;
      shouldRemoveFromRestrictedList?: boolean;
      toManyRequestError?: boolean;
    }) => fields,
    cartRemoveItemRequest: (fields: {
      item: ItemForCart;
      /** Result of `selectIsBeingAdded`. If true, the cart's counts don't include the item yet. */
      isBeingAdded?: boolean;
      onSuccess?: (itemId: number) => void;
      algo?: string;
    }) => fields,
    cartRemoveItemSuccess: (fields: {
      item: ItemForCart;
      shouldRemoveFromRestrictedList?: boolean;
      qty?: number;
    }) => fields,
    /** The removal has failed, so the item's row returns to its old position. */
    cartRemoveItemFailure: (item?: ItemForCart) => ({item}),
    /**
     * Reloads the last loaded page. Debounced, so that several changes in a row cause one request.
     */
    reloadCartSoon: () => undefined,
    /** Removes the cart rows with the ids `items`. Without `items`, removes all rows. */
    clearCartRequest: (items?: number[], onSuccess?: () => void) => ({items, onSuccess}),
    clearCartSuccess: (items?: number[]) => ({items}),
    clearCartFailure: () => undefined,
    repeatOrderRequest: (orderId: number, onSuccess?: () => void) => ({orderId, onSuccess}),
    massAdditionToCartRequest: (fields: {items: {item_sid: number}[]} & FormCallbacks<void>) =>
      fields,
    mergedItemsNoticeShown: () => undefined,
    getCartInfoRequest: () => undefined,
    getCartInfoSuccess: (data: CartInfo) => ({data}),
    getDiscountsRequest: (id?: number) => ({id}),
    getDiscountsSuccess: (data: {items?: CartDiscount[]}) => ({data}),

    setNeedShowToast: (data: Partial<RetailToast> & {clearIds?: number[]}) => ({data}),
    showRetailToast: () => undefined,
  },
  {reloadCartSoon: 'DELETE_ITEM_CART_REQUEST'},
);

export const cartActions = {
  ...rowActions,
  ...noticeActions,
  ...selectionActions,
  ...checkoutActions,
};

type CartAction = ActionsOf<typeof cartActions>;

/** Adds `change` to the counts of the summary that include this row. */
const countInInfo = (info: CartInfo, row: ItemForCart, change: number): CartInfo => ({
  ...info,
  totalItemsCount: changeCount(info.totalItemsCount, change),
  // These counts include only selected rows.
  ...(row.is_calculated_cart && {
    itemsCount: changeCount(info.itemsCount, change),
    enoughItemsCount: changeCount(info.enoughItemsCount, change),
  }),
});

const countRow = (state: CartState, row: ItemForCart, change: number): CartState => ({
  ...state,
  meta: changeTotal(state.meta, change),
  info: countInInfo(state.info, row, change),
});

/** Returns the server's summary without the rows whose removal is still pending. */
const withoutRemoved = (info: CartInfo, removedRows: RemovedRow[]) =>
  removedRows.reduce(
    (next, {row, isUnavailable}) => (row && !isUnavailable ? countInInfo(next, row, -1) : next),
    info,
  );

const removeFromNotices = (state: CartState, itemId: number): CartState => ({
  ...state,
  noticeItems: mapValues(state.noticeItems, pages => withoutEntry(pages, itemId)),
});

/** Oldest pending removal of the item. The server handles removals in order. */
const findRemovedRow = ({removedRows}: CartState, itemId: number) =>
  removedRows.find(({id}) => id === itemId);

const endRemoval = (state: CartState, itemId: number): CartState => {
  const ended = findRemovedRow(state, itemId);
  return ended
    ? {...state, removedRows: state.removedRows.filter(removed => removed !== ended)}
    : state;
};

/** Puts a removed row back at its old position, because its removal has failed. */
const restoreRow = (state: CartState, itemId: number): CartState => {
  const removed = findRemovedRow(state, itemId);
  const next = endRemoval(state, itemId);
  if (!removed?.row) {
    return next;
  }
  const {row, index, isUnavailable} = removed;
  const isPageLoaded = index >= 0;
  const restore = (rows: CartItem[]) =>
    isPageLoaded ? withoutIds(rows, itemId).toSpliced(index, 0, row as CartItem) : rows;
  if (isUnavailable) {
    return {
      ...next,
      unavailableList: restore(state.unavailableList),
      unavailableMeta: changeTotal(state.unavailableMeta, 1),
    };
  }
  return {...countRow(next, row, 1), itemList: restore(state.itemList)};
};

/**
 * Stores the guest's item count when a sign-in starts. Later, the count may already include the
 * items of the account, because the server may return its cart before the sign-in is complete.
 */
const storeGuestCount = (state: CartState): CartState => ({
  ...state,
  countBeforeSignIn: state.info.totalItemsCount,
});

/**
 * Replaces the rows of a loaded page in place. `removedCount` is the number of rows on that page
 * that the user has removed.
 */
const replacePage = (
  state: CartState,
  received: CartItem[],
  {page, meta, removedCount}: {page: number; meta: PageMeta; removedCount: number},
) => {
  const {perPage = Constants.perPage, pageCount = Number.POSITIVE_INFINITY} = meta;
  const start = (page - 1) * perPage;
  // Replace all rows after the start of the last page, because the cart may have become shorter on
  // another device.
  const isLast = page >= pageCount;
  const replacedCount = isLast ? state.itemList.length : perPage - removedCount;
  return {
    itemList: uniqBy(state.itemList.toSpliced(start, replacedCount, ...received), ({id}) => id),
    currentPage: isLast ? page : (state.meta?.currentPage ?? page),
  };
};

const NO_UNAVAILABLE_ROWS = {unavailableList: [], unavailableMeta: null, unavailableLoad: null};
const NO_ROWS = {...NO_UNAVAILABLE_ROWS, itemList: [], meta: null};

export const reducer = createReducer<
  CartState,
  | CartAction
  | SignIn
  | SignOut
  | ReturnType<
      | typeof userActions.loginRequest
      | typeof userActions.socialNWLoginRequest
      | typeof userActions.webSessionRequest
      | typeof userActions.setResetPasswordRequest
      | typeof userActions.signUpRequest
      | typeof userActions.signUpValidatedRequest
      | typeof userActions.setCurrencySuccess
    >
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),
  // Remove the rows, because their prices are in the old currency and would appear with the new
  // currency sign.
  SET_CURRENCY_SUCCESS: state => ({...state, ...NO_ROWS}),
  LOGIN_REQUEST: storeGuestCount,
  SOCIAL_NW_LOGIN_REQUEST: storeGuestCount,
  WEB_SESSION_REQUEST: storeGuestCount,
  SET_RESET_PASSWORD_REQUEST: storeGuestCount,
  SIGN_UP_REQUEST: storeGuestCount,
  SIGN_UP_VALIDATED_REQUEST: storeGuestCount,
  // Remove the guest's rows, so that the screen waits for the account's cart and its notices.
  // Otherwise, the notices would appear late, above rows that are already visible.
  GUEST_SIGNED_IN: state => ({
    ...state,
    ...NO_ROWS,
    cartNotices: [],
    noticeLoadCount: 0,
    countBeforeSignIn: undefined,
    guestCount: state.countBeforeSignIn ?? state.info.totalItemsCount,
  }),
  MERGED_ITEMS_NOTICE_SHOWN: state => ({...state, hasMergedItems: false}),

  CART_REQUEST: (state, {page = 1, isChangeItems}) => ({
    ...state,
    fetchingCart: true,
    isListReloading: state.isListReloading || (page === 1 && !isChangeItems),
    failedPage: null,
    // Clear the error of the unavailable rows, so that they load again when the user reaches the
    // end of the list.
    unavailableLoad: state.unavailableLoad === 'failed' ? null : state.unavailableLoad,
    // A later page only adds rows, so the sums stay valid while it loads.
    isSumStale: state.isSumStale || page === 1 || !!isChangeItems,
  }),
  CART_SUCCESS: (state, {data, page = 1, sort, isChangeItems}) => {
    const {removedRows} = state;
    const {info = Constants.object, itemList: responseRows = Constants.array} = data;
    const {badges: _badges, ...meta} = data.meta ?? {};
    // Skip rows that the user has removed. The response and its counts may still include these
    // rows.
    const received = withoutIds(responseRows, ...removedRows.map(({id}) => id));
    const removedCount = responseRows.length - received.length;
    const isStale = removedRows.length > 0 && meta.totalCount !== state.meta?.totalCount;
    const totalCount = isStale
      ? (state.meta?.totalCount ?? changeCount(meta.totalCount, -removedCount))
      : meta.totalCount;
    const rows = info.partialPurchaseEnabled
      ? received
      : received.filter(row => row.is_calculated_cart);
    const isFullReload = page === 1 && !isChangeItems;
    const {guestCount, hasMergedItems} = state;
    const next: CartState = {
      ...state,
      guestCount: undefined,
      hasMergedItems: guestCount ? (info.totalItemsCount ?? 0) > guestCount : hasMergedItems,
      fetchingCart: false,
      isListReloading: state.isListReloading && !isFullReload,
      failedPage: null,
      info: isStale ? state.info : info,
      isSumStale: isStale,
      sort,
      meta: {...meta, totalCount},
      gifts: data.gifts ?? Constants.array,
      reserved: data.reserved ?? Constants.array,
      cartDiscountInfo: data.cart_discount_info,
      // Unavailable rows follow the last page of the cart. Clear the loaded unavailable rows if the
      // server has none, or if more pages must load before them.
      ...(isFullReload &&
        (!info.notAvailableItemsCount || (meta.pageCount ?? 0) > 1) &&
        NO_UNAVAILABLE_ROWS),
    };
    if (isChangeItems) {
      const {itemList, currentPage} = replacePage(state, received, {page, meta, removedCount});
      return {...next, meta: {...next.meta, currentPage}, itemList};
    }
    return {...next, itemList: isFullReload ? rows : appendNew(state.itemList, rows)};
  },
  CART_FAILURE: (state, {page = 1}) => ({...state, fetchingCart: false, failedPage: page}),

  CART_UPDATE_ITEM_SUCCESS: (state, {data, isAdded}) => {
    const {item, item_id, qty, price, is_calculated_cart, prices, discount} = data;
    const update = (rows: CartItem[]) => {
      const index = rows.findIndex(({id}) => id === item_id);
      const row = rows[index];
      return row
        ? rows.with(index, {
            ...row,
            qty: qty ?? row.qty,
            price,
            is_calculated_cart,
            prices,
            discount,
          })
        : rows;
    };
    // If the user has removed the item again before this response, don't show its row. Store the
    // row, so that it can return if the removal fails.
    const removedRows = state.removedRows.map(removed =>
      isAdded && removed.id === item_id ? {...removed, row: item, index: 0} : removed,
    );
    const isRemoved = removedRows.some(({id}) => id === item_id);
    // Check the loaded rows as well, because `isAdded` may be wrong if the item's status was
    // unknown.
    const areAllRowsLoaded =
      state.itemList.length >= (state.meta?.totalCount ?? Number.POSITIVE_INFINITY);
    const isListed = isRemoved || state.itemList.some(({id}) => id === item_id);
    const isNew = item && qty !== 0 && !isListed && (isAdded || areAllRowsLoaded);
    return {
      ...state,
      removedRows,
      info: {...state.info, ...(data.info && withoutRemoved(data.info, removedRows))},
      meta: isNew ? changeTotal(state.meta, 1) : state.meta,
      gifts: data.gifts ?? state.gifts,
      reserved: data.reserved ?? state.reserved,
      itemList: isNew ? [item, ...state.itemList] : update(state.itemList),
      noticeItems: mapValues(state.noticeItems, pages => changeEntries(pages, update)),
      cartDiscountInfo: data.cart_discount_info,
    };
  },
  CART_UPDATE_ITEM_FAILURE: (state, {item, oldQty, toManyRequestError}) => {
    // Keep the row if the item is still in the cart. After too many requests (429), this isn't
    // known until the item's status reloads, so keep the row then, too.
    if (oldQty || toManyRequestError) {
      return state;
    }
    // The item isn't in the cart, so remove its row and subtract the item from the counts. An item
    // without a row was never counted.
    const itemList = withoutIds(state.itemList, item.id);
    const counted = itemList === state.itemList ? state : countRow(state, item, -1);
    return {...removeFromNotices(counted, item.id), itemList};
  },
  CART_REMOVE_ITEM_REQUEST: (before, {item, isBeingAdded}) => {
    const {id} = item;
    const state = {...before, isSumStale: true};
    const isUnavailable = state.unavailableList.some(row => row.id === id);
    const rows = isUnavailable ? state.unavailableList : state.itemList;
    const index = rows.findIndex(row => row.id === id);
    const {totalCount = 0} = (isUnavailable ? state.unavailableMeta : state.meta) ?? {};
    // The item's row may be on a page that isn't loaded. The counts include the item even then, so
    // use `item` to update them.
    const isCounted = !isBeingAdded && !findRemovedRow(state, id) && rows.length < totalCount;
    const row = rows[index] ?? (isCounted ? item : undefined);
    const removedRows = [...state.removedRows, {id, isUnavailable, row, index}];
    if (!row) {
      return {...state, removedRows};
    }
    return isUnavailable
      ? {
          ...state,
          removedRows,
          unavailableList: withoutIds(rows, id),
          unavailableMeta: changeTotal(state.unavailableMeta, -1),
        }
      : {...countRow(state, row, -1), removedRows, itemList: withoutIds(rows, id)};
  },
  CART_REMOVE_ITEM_SUCCESS: (state, {item, qty = 0}) => {
    const {info} = state;
    const summary = info.cart_summary_blocks;
    // Use the price of the removed row if there is one, because `item` may come from an item card,
    // which doesn't contain this price.
    const {is_calculated_cart, price = 0} = findRemovedRow(state, item.id)?.row ?? item;
    // Remove the row, which still exists if the item's quantity was set to 0.
    const itemList = withoutIds(state.itemList, item.id);
    return {
      ...removeFromNotices(endRemoval(state, item.id), item.id),
      itemList,
      meta: itemList === state.itemList ? state.meta : changeTotal(state.meta, -1),
      info:
        is_calculated_cart && summary?.cartTotalSum
          ? {
              ...info,
              cart_summary_blocks: {
                ...summary,
                cartTotalSum: summary.cartTotalSum - price * qty,
              },
            }
          : info,
    };
  },
  CART_REMOVE_ITEM_FAILURE: (state, {item}) => (item ? restoreRow(state, item.id) : state),
  DELETE_ITEM_CART_REQUEST: state => ({...state, isSumStale: true}),
  CLEAR_CART_REQUEST: state => ({...state, fetchingClearCart: true}),
  CLEAR_CART_SUCCESS: state => ({
    ...state,
    ...INITIAL_STATE,
    info: state.info,
    cartNotices: state.cartNotices,
    noticeLoadCount: state.noticeLoadCount,
  }),
  CLEAR_CART_FAILURE: state => ({...state, fetchingClearCart: false}),
  GET_CART_INFO_SUCCESS: (state, {data}) => ({
    ...state,
    info: {...state.info, ...data},
    meta: {...state.meta, totalCount: data.itemsCount ?? 0},
  }),
  GET_DISCOUNTS_SUCCESS: (state, {data}) => ({...state, discounts: data.items ?? Constants.array}),

  ...selectionHandlers,
  ...checkoutHandlers,
  SET_NEED_SHOW_TOAST: (state, {data: {id, qty, clearIds}}) => {
    const toasts = state.retailToastsData ?? Constants.array;
    if (clearIds) {
      return {...state, retailToastsData: toasts.filter(toast => !clearIds.includes(toast.id))};
    }
    return id && qty
      ? {...state, retailToastsData: [...toasts.filter(toast => toast.id !== id), {id, qty}]}
      : state;
  },

  ...noticeHandlers,
});

export const cartInfoSelector = ({cart}: RootState) => cart.info;
/** Page of the last loaded row. */
export const cartPageSelector = ({cart: {itemList, meta}}: RootState) =>
  Math.max(1, Math.ceil(itemList.length / (meta?.perPage ?? Constants.perPage)));
/** Page of an item's row. Undefined if the row isn't loaded. */
export const selectPageOfRow = ({cart: {itemList, meta}}: RootState, itemId?: number) => {
  const index = itemList.findIndex(({id}) => id === itemId);
  return index < 0 ? undefined : Math.floor(index / (meta?.perPage ?? Constants.perPage)) + 1;
};
/**
 * Next page to load, or undefined at the end of the cart. After a removal, the rows of later pages
 * move up, so the last loaded page may have to load again.
 */
export const selectNextCartPage = ({cart: {itemList, meta, info}}: RootState) => {
  const {currentPage = 0, pageCount = 0, perPage = Constants.perPage, totalCount = 0} = meta ?? {};
  // Without partial purchases, `itemList` lacks the rows that aren't selected. Its length then
  // doesn't tell which pages are loaded.
  const next = info.partialPurchaseEnabled
    ? Math.floor(itemList.length / perPage) + 1
    : currentPage + 1;
  return itemList.length < totalCount && next <= pageCount ? next : undefined;
};
export const currentNoticeTypeSelector = ({cart}: RootState) => cart.currentNoticeType;

/**
 * Discounts by id. `isComplete` says whether the cart has reached the discount. Also accepts the
 * `info` of a response, as `{cart: {info}}`.
 */
export const cartDiscountsSelector = createSelector(
  ({cart}: {cart: {info?: CartInfo}}) => cart.info?.wholesale?.discounts,
  ({cart}: {cart: {info?: CartInfo}}) => cart.info?.volumeDiscount?.discounts,
  (wholesale, volume) => keyBy([...toList(wholesale), ...toList(volume)], ({id}) => id),
);

/**
 * Gift rows, which the cart shows above the items. The first one may be a placeholder for a gift
 * that the user can select.
 */
export const selectGiftRows = createSelector(
  selectTemplateGift,
  ({cart}: RootState) => cart.reserved,
  ({cart}: RootState) => cart.gifts,
  (templateGift, reserved, gifts) => [...templateGift, ...reserved, ...gifts],
);
