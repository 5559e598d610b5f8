import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import {logEvent} from 'App/analytics/logEvent';
import type {Gift} from 'App/api/records/cart';
import type {ItemStatus} from 'App/api/records/item';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useOnUnmount} from 'App/helpers/hooks/useOnUnmount';
import {
  decreaseCalculatorQty,
  getCalculatorInputQty,
  getGiftQty,
  getTypedCalculatorQty,
  increaseCartQty,
  isMaxCalculatorQty,
} from 'App/helpers/item/calculator';
import {announce} from 'App/platform/announce';
import type {ItemForCart} from 'App/store/cart';
import {selectGiftQty, selectGiftStat} from 'App/store/gift';
import {
  itemStatusActions,
  selectCartQty,
  selectIsQtyPending,
  selectItemStatus,
  selectPendingChange,
} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {debounce} from 'es-toolkit/function/debounce';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect, useState} from 'react';

/** Item or gift whose quantity the user can choose. */
export type CartButtonItem = ItemForCart &
  Pick<Gift, 'is_gift' | 'reserved_qty' | 'cartItem' | 'stock_qty' | 'set_id'>;

export type CartButtonOptions = {
  item: CartButtonItem;
  /** Updates the cart. `oldQty` is only passed for a typed quantity. */
  updateItemInCart: (item: CartButtonItem, qty: number, oldQty?: number) => void;
  /** Removes an item immediately when its quantity reaches zero, instead of after a delay. */
  withoutTimerUpdate?: boolean;
};

/** Quantity that the user is choosing and that isn't in the cart yet. */
type Draft = {
  qty: number;
  text: string;
  /**
   * Quantity in the cart when the user typed. If it changes, the typed text is discarded, except
   * for gifts.
   */
  typedOver?: number;
};

/**
 * Functions that send the quantity of the cart button that was pressed last, keyed by item id. If
 * the page shows an item twice, a press on its other button calls the function first, so that both
 * changes are sent in order.
 */
const lastPressed = new Map<number, () => void>();

const isGiftItem = (item: CartButtonItem) => !!(item.isGift || item.is_gift);

/** Returns the quantity that the user wants. The cart's quantities don't include gifts. */
const selectQty = (state: RootState, item: CartButtonItem, fallback?: number) =>
  isGiftItem(item)
    ? selectGiftQty(state, item)
    : selectCartQty(state, item.id, fallback) || (item.reserved_qty ?? 0);

type QtyInCart = {
  /** Latest quantity that the user has sent. If no change is pending, the confirmed one. */
  cartQty: number;
  status: ItemStatus;
  /** How many more pieces of a gift the promotion gives away. Undefined until it is loaded. */
  giftsLeft?: number;
};

/** Quantities after a press on plus or minus, and whether the user can't choose more. */
const getSteps = (item: CartButtonItem, qty: number, {cartQty, status, giftsLeft}: QtyInCart) => {
  if (!isGiftItem(item)) {
    return {
      increased: increaseCartQty(cartQty > 0, qty, status),
      decreased: decreaseCalculatorQty(qty, status),
      isMax: isMaxCalculatorQty(qty, status),
    };
  }
  // `giftsLeft` doesn't include the pieces that are already reserved.
  return {
    increased: qty + 1,
    decreased: Math.max(0, qty - 1),
    isMax:
      giftsLeft === undefined
        ? isMaxCalculatorQty(qty, status)
        : qty - (item.reserved_qty ?? 0) >= giftsLeft,
  };
};

/**
 * Quantity that the stepper shows: the one that the user is choosing, otherwise the one in the
 * cart.
 */
const useQtyDraft = (item: CartButtonItem, {cartQty, status: itemStatus}: QtyInCart) => {
  const isGift = isGiftItem(item);
  const store = useAppStore();
  const [draft, setDraft] = useState<Draft>();

  // Gifts are counted in pieces, so ignore the item's unit.
  const status = isGift ? null : itemStatus;
  const toText = (quantity: number) => getCalculatorInputQty(quantity, status);
  const isTyped = draft?.typedOver !== undefined;
  // Keep the typed quantity of a gift, even if the server rejects the last press.
  const isOutdated = isTyped && !isGift && draft.typedOver !== cartQty;
  const {qty, text} = draft && !isOutdated ? draft : {qty: cartQty, text: toText(cartQty)};
  return {
    qty,
    text,
    isTyped,
    typedOver: draft?.typedOver,
    isOutdated,
    toText,
    type: (typed: string) =>
      setDraft({
        ...getTypedCalculatorQty(typed, text, status),
        // Read the store, because the quantity of the last press has just been sent.
        typedOver: selectQty(store.getState(), item),
      }),
    choose: (next: number) => setDraft({qty: next, text: toText(next)}),
    clear: () => setDraft(undefined),
  };
};

/** Returns functions that send a quantity to the cart, at once or after the last press. */
const useCommit = (
  {item, updateItemInCart}: CartButtonOptions,
  draft: ReturnType<typeof useQtyDraft>,
) => {
  const {id} = item;
  const isGift = isGiftItem(item);
  const store = useAppStore();
  const [commitLater] = useState(() =>
    debounce((commit: () => void) => commit(), TimeDelay.delay500),
  );
  // Send the last quantity if the user leaves right after a press.
  useEffect(() => commitLater.flush, [commitLater]);

  /**
   * While the user chooses a quantity, the cart's total counts as pending. Gifts don't affect the
   * total.
   */
  const setBeingChosen = (isBeingChosen: boolean) => {
    if (!isGift) {
      store.dispatch(itemStatusActions.setIsChoosingQty(id, isBeingChosen));
    }
  };

  const commit = (next: number, oldQty?: number) => {
    commitLater.cancel();
    draft.clear();
    if (next !== selectQty(store.getState(), item)) {
      updateItemInCart(item, next, oldQty);
    }
    setBeingChosen(false);
  };

  /** Waits for more presses, and commits only the last quantity. */
  const commitAfterLastPress = (next: number) => {
    draft.choose(next);
    setBeingChosen(true);
    const getLastChange = () => {
      const state = store.getState();
      return isGift ? state.gift.removalCount : selectPendingChange(state, id)?.last;
    };
    const lastChange = getLastChange();
    commitLater(() => {
      const newerChange = getLastChange();
      // A newer change takes precedence, such as the removal of the item.
      if (newerChange && newerChange !== lastChange) {
        draft.clear();
        setBeingChosen(false);
      } else {
        commit(next);
      }
    });
  };

  return {commit, commitAfterLastPress, commitPending: commitLater.flush};
};

/**
 * Quantity of an item while the user changes it. Each press changes the number on screen. The cart
 * is usually updated only once, after the last press.
 */
export const useCartButton = (options: CartButtonOptions) => {
  const {item, withoutTimerUpdate} = options;
  const {id, sid} = item;
  const store = useAppStore();
  const cartQty = useAppSelector(state => selectQty(state, item));
  const status = useAppSelector(state => selectItemStatus(state, id), isEqual);
  const isQtyPending = useAppSelector(state => selectIsQtyPending(state, id));
  const giftsLeft = useAppSelector(state => selectGiftStat(state, item.set_id)?.stock_gifts);
  const qtyInCart = {cartQty, status, giftsLeft};
  const draft = useQtyDraft(item, qtyInCart);
  const {commit, commitAfterLastPress, commitPending} = useCommit(options, draft);
  const {qty, text, isTyped, isOutdated} = draft;
  const {increased, decreased, isMax} = getSteps(item, qty, qtyInCart);

  const press = (name: 'increase' | 'decrease', newQty: number) => {
    // Another card of this item may still wait for more presses. Send the quantity of that card
    // first.
    if (lastPressed.get(id) !== commitPending) {
      lastPressed.get(id)?.();
      lastPressed.set(id, commitPending);
    }
    announce(`Количество: ${draft.toText(newQty) || 0}`);
    const isInCart = cartQty > 0;
    FirebaseCrashlytics.logPress(name, {id, sid: sid ?? '', isInCart, oldQty: qty, newQty});
    const isImmediateRemoval = withoutTimerUpdate && !newQty;
    if (!isInCart || isImmediateRemoval) {
      commit(newQty);
    } else {
      commitAfterLastPress(newQty);
    }
  };

  const submit = () => {
    if (!isTyped || isOutdated) {
      return;
    }
    const typedQty = isGiftItem(item) ? getGiftQty(item, qty, giftsLeft) : qty;
    if (typedQty !== cartQty) {
      logEvent('stepperUpdate', {external: {count: typedQty}});
    }
    commit(typedQty, cartQty);
  };

  const endTyping = () => {
    if (!isTyped) {
      return;
    }
    // Show the quantity in the cart again if the cart has changed or the field is empty. Leaving an
    // empty field doesn't remove the item.
    if (isOutdated || !qty) {
      draft.clear();
    } else {
      submit();
    }
  };
  // Send the typed quantity on unmount, because a field that unmounts reports no blur. Don't send it
  // if the button unmounts because the item was removed from the cart: this would add it again.
  useOnUnmount(() => {
    // `typedOver` is the fallback for a status that was cleared when the list closed.
    const {typedOver} = draft;
    const isRemoved = !!typedOver && !selectQty(store.getState(), item, typedOver);
    if (!isRemoved) {
      endTyping();
    }
  });

  return {
    qty,
    text,
    isTyped: isTyped && !isOutdated,
    /** Whether the user has added the item while its quantity in the cart is still unknown. */
    isQtyPending,
    isMax,
    increase: () => press('increase', increased),
    decrease: () => press('decrease', decreased),
    type: (typed: string) => {
      // Send the quantity of the last press first. Later, it would replace the typed text.
      commitPending();
      draft.type(typed);
    },
    submit,
    endTyping,
  };
};
