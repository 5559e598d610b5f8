import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import {logEvent} from 'App/analytics/logEvent';
import type {Gift} from 'App/api/records/cart';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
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
import {selectGiftStat, selectIsGiftChanging} from 'App/store/gift';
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
import {useEffect, useRef, useState} from 'react';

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
  /** Quantity in the cart when the user typed. If the cart changes, the typed text is discarded. */
  typedOver?: number;
  /** Set for a gift until the server has responded to its reservation. */
  isSent?: boolean;
};

/**
 * Functions that send the last chosen quantity, keyed by item id. If an item has several cards, a
 * press on one first sends the quantity of the other.
 */
const lastPressed = new Map<number, () => void>();

/**
 * Quantity of an item while the user changes it. Each press changes the number on screen. The cart
 * is updated only once, after the last press.
 */
export const useCartButton = (options: CartButtonOptions) => {
  const {item, updateItemInCart, withoutTimerUpdate} = options;
  const {id, sid, reserved_qty: reservedQty = 0} = item;
  const isGift = !!(item.isGift || item.is_gift);
  // The cart's quantities don't include gifts. Use the number of reserved pieces instead.
  const getCartQty = (state: RootState) => (isGift ? 0 : selectCartQty(state, id)) || reservedQty;

  const store = useAppStore();
  const cartQty = useAppSelector(getCartQty);
  const status = useAppSelector(state => selectItemStatus(state, id), isEqual);
  const isQtyPending = useAppSelector(state => selectIsQtyPending(state, id));
  const giftsLeft = useAppSelector(state => selectGiftStat(state, item.set_id)?.stock_gifts);
  const isReserving = useAppSelector(state => isGift && selectIsGiftChanging(state, sid));
  const [draft, setDraft] = useState<Draft>();

  const toText = (quantity: number) => getCalculatorInputQty(quantity, isGift ? null : status);
  const isTyped = draft?.typedOver !== undefined;
  // Ignore a typed quantity once the quantity in the cart has changed.
  const isOutdated = isTyped && draft.typedOver !== cartQty;
  const {qty, text} = draft && !isOutdated ? draft : {qty: cartQty, text: toText(cartQty)};

  const [commitLater] = useState(() =>
    debounce((commit: () => void) => commit(), TimeDelay.delay500),
  );
  // Send the last quantity if the user leaves right after a press.
  useEffect(() => commitLater.flush, [commitLater]);
  useEffect(() => {
    // The server has responded, so show the gift's reserved quantity again.
    if (!isReserving) {
      setDraft(last => (last?.isSent ? undefined : last));
    }
  }, [isReserving]);

  /**
   * While the user chooses a quantity, the cart's total counts as pending. Gifts don't affect the
   * total.
   */
  const setBeingChosen = (isBeingChosen: boolean) => {
    if (!isGift) {
      store.dispatch(itemStatusActions.chooseQty(id, isBeingChosen));
    }
  };

  const commit = (next: number, oldQty?: number) => {
    commitLater.cancel();
    // For a gift, show the new quantity until the server has responded.
    setDraft(isGift ? {qty: next, text: toText(next), isSent: true} : undefined);
    if (next !== getCartQty(store.getState())) {
      updateItemInCart(item, next, oldQty);
    }
    setBeingChosen(false);
  };

  /** Waits for more presses, and commits only the last quantity. */
  const commitAfterLastPress = (newQty: number) => {
    setDraft({qty: newQty, text: toText(newQty)});
    setBeingChosen(true);
    const getLastChange = () => selectPendingChange(store.getState(), id)?.last;
    const lastChange = getLastChange();
    commitLater(() => {
      const newerChange = getLastChange();
      // A newer change takes precedence, such as the removal of the item.
      if (newerChange && newerChange !== lastChange) {
        setDraft(undefined);
        setBeingChosen(false);
      } else {
        commit(newQty);
      }
    });
  };

  const press = (name: 'increase' | 'decrease', newQty: number) => {
    // Another card of this item may still wait for more presses. Send the quantity of that card
    // first.
    if (lastPressed.get(id) !== commitLater.flush) {
      lastPressed.get(id)?.();
      lastPressed.set(id, commitLater.flush);
    }
    announce(`Количество: ${toText(newQty) || 0}`);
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
    const typedQty = isGift ? getGiftQty(item, qty, giftsLeft) : qty;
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
      setDraft(undefined);
    } else {
      submit();
    }
  };
  // Send the typed quantity on unmount, because a field that unmounts reports no blur.
  const latestEndTyping = useRef(endTyping);
  useEffect(() => {
    latestEndTyping.current = endTyping;
  });
  useEffect(() => () => latestEndTyping.current(), []);

  return {
    qty,
    text,
    /** Whether the quantity in the cart is still loading. */
    isQtyPending,
    isMax:
      isGift && giftsLeft !== undefined
        ? qty - cartQty >= giftsLeft
        : isMaxCalculatorQty(qty, status),
    increase: () => press('increase', isGift ? qty + 1 : increaseCartQty(cartQty > 0, qty, status)),
    decrease: () =>
      press('decrease', isGift ? Math.max(0, qty - 1) : decreaseCalculatorQty(qty, status)),
    // Send the quantity of the last press before the user types. Later, the change in the cart
    // would discard the typed text.
    startTyping: () => commitLater.flush(),
    type: (typed: string) =>
      setDraft({...getTypedCalculatorQty(typed, text, isGift ? null : status), typedOver: cartQty}),
    submit,
    endTyping,
  };
};
