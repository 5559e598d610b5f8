import {getToday} from 'App/helpers/dates/timestamps';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {describeDates} from 'App/helpers/order/orderDelivery';
import {selectIsDeliveryLoaded, selectIsDeliveryUnavailable} from 'App/store/order/chosenDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {selectDeliveryCosts} from 'App/store/order/deliveryCosts';
import {orderSelector} from 'App/store/order/draft';
import {selectCartFingerprint, selectIsCheckoutOver} from 'App/store/order/totals';
import {selectOrder} from 'App/store/order/wholeOrder';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useEffectEvent, useRef} from 'react';

/** Returns the parts of the delivery whose changes the user is told about. */
const takeSnapshot = (state: RootState) => {
  const order = selectOrder(state);
  const {deliveryTypeId, isDeliveryProposed} = orderSelector(state);
  const {deliveryCost, extraServiceCost} = selectDeliveryCosts(state);
  return {
    /** Undefined if the app selected the service automatically. */
    service: isDeliveryProposed ? undefined : deliveryTypeId,
    dates: describeDates(order).join(),
    cost: (deliveryCost ?? 0) + extraServiceCost,
  };
};
type DeliverySnapshot = ReturnType<typeof takeSnapshot>;

/**
 * Returns the message about a delivery that has changed without the user's action. Undefined if
 * there is nothing to report, for example because only the price has dropped.
 */
const describeChanges = (before: DeliverySnapshot, now: DeliverySnapshot) => {
  if (before.service !== now.service) {
    // Don't report a change to another service: the user has chosen that service themselves.
    return now.service === undefined ? 'Выбранный способ доставки больше недоступен' : undefined;
  }
  const isDearer = now.cost > before.cost;
  if (before.dates !== now.dates) {
    return isDearer ? 'Изменились дата и стоимость доставки' : 'Дата доставки изменилась';
  }
  return isDearer ? 'Доставка стала дороже' : undefined;
};

/** Day and cart for which the delivery data was loaded. */
type LoadConditions = {
  queryKey: string;
  /** Undefined if the cart is empty or hasn't loaded yet. */
  cartFingerprint?: string;
  day: string;
};

/**
 * Whether the delivery data is stale, because the day or the cart has changed since `last`. A cart
 * that is still loading is no change.
 */
const isOtherDayOrCart = (last: LoadConditions, now: LoadConditions) => {
  if (last.queryKey !== now.queryKey) {
    // After a change of the query key, the data reloads automatically.
    return false;
  }
  if (last.day !== now.day) {
    return true;
  }
  const areCartsLoaded = !!last.cartFingerprint && !!now.cartFingerprint;
  return areCartsLoaded && last.cartFingerprint !== now.cartFingerprint;
};

const useOnOtherDayOrCart = (markStale: () => void) => {
  const {queryKey} = useAppSelector(selectDeliveryTypesRequest);
  const cartFingerprint = useAppSelector(selectCartFingerprint);
  const isCheckoutOver = useAppSelector(selectIsCheckoutOver);
  const loadedFor = useRef<LoadConditions>({queryKey, cartFingerprint, day: getToday()});

  const check = () => {
    if (isCheckoutOver) {
      return;
    }
    const last = loadedFor.current;
    // While the cart reloads, its fingerprint is undefined. Keep the last one to compare the new
    // cart with it. This isn't needed after a change of the query key, because the delivery data
    // reloads anyway.
    const keepsFingerprint = !cartFingerprint && last.queryKey === queryKey;
    const now = {
      queryKey,
      cartFingerprint: keepsFingerprint ? last.cartFingerprint : cartFingerprint,
      day: getToday(),
    };
    if (isOtherDayOrCart(last, now)) {
      markStale();
    }
    loadedFor.current = now;
  };
  useOnForeground(check);
  const handleChange = useEffectEvent(check);
  // biome-ignore lint/correctness/useExhaustiveDependencies: any of these changes can make the data stale
  useEffect(() => {
    handleChange();
  }, [queryKey, cartFingerprint, isCheckoutOver]);
};

/**
 * Marks the delivery data as stale when the day or the cart changes. After the reload, tells the
 * user if the delivery is no longer available, has another date or costs more. This works in the
 * whole checkout, because the first step calls this hook and stays mounted below the other steps.
 * The pages for services and pickup points call it, too, because a URL can open them without the
 * first step.
 */
export const useInvalidateDelivery = () => {
  const {dispatch, getState} = useAppStore();
  /** Delivery before its data became stale. Undefined if no comparison is due. */
  const previousDelivery = useRef<DeliverySnapshot>(undefined);
  useOnOtherDayOrCart(() => {
    // Several open pages notice the change, but only one should show a message. Only the first of
    // them finds the data still loaded and takes a snapshot.
    if (selectIsDeliveryLoaded(getState())) {
      previousDelivery.current = takeSnapshot(getState());
    }
    dispatch(deliveryActions.markDeliveryStale());
  });

  // Wait until `useSyncDeliveryChoice` has cleared a delivery that is no longer available.
  const isSettled = useAppSelector(
    state => selectIsDeliveryLoaded(state) && !selectIsDeliveryUnavailable(state),
  );
  useEffect(() => {
    const before = previousDelivery.current;
    if (isSettled && before) {
      previousDelivery.current = undefined;
      const message = describeChanges(before, takeSnapshot(getState()));
      if (message) {
        dispatch(stuffActions.showSnackbar({message}));
      }
    }
  }, [isSettled, dispatch, getState]);
};
