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

const look = (state: RootState) => {
  const order = selectOrder(state);
  const {deliveryTypeId, isDeliveryProposed} = orderSelector(state);
  const {deliveryCost, extraServiceCost} = selectDeliveryCosts(state);
  return {
    /** Absent where the app had to take another one. */
    service: isDeliveryProposed ? undefined : deliveryTypeId,
    dates: describeDates(order).join(),
    cost: (deliveryCost ?? 0) + extraServiceCost,
  };
};
type Look = ReturnType<typeof look>;

/** What the buyer has to know of a delivery that has changed by itself; nothing if it only got cheaper. */
const describeNews = (before: Look, now: Look) => {
  if (before.service !== now.service) {
    // Another one is his own choice.
    return now.service === undefined ? 'Выбранный способ доставки больше недоступен' : undefined;
  }
  const isDearer = now.cost > before.cost;
  if (before.dates !== now.dates) {
    return isDearer ? 'Изменились дата и стоимость доставки' : 'Дата доставки изменилась';
  }
  return isDearer ? 'Доставка стала дороже' : undefined;
};

/**
 * What was answered about delivery belongs to a day and a cart: with another one of either it is asked for anew, and
 * its buyer is told what that costs him. The first step stays open below all others, so this holds for the whole
 * checkout; a browser may also open a page of pickup points alone, by its address.
 */
export const useInvalidateDelivery = () => {
  const {dispatch, getState} = useAppStore();
  const {queryKey} = useAppSelector(selectDeliveryTypesRequest);
  const goods = useAppSelector(selectCartFingerprint);
  const isCheckoutOver = useAppSelector(selectIsCheckoutOver);
  const answeredFor = useRef({queryKey, goods, day: getToday()});
  const seen = useRef<Look>(undefined);

  const keepFresh = () => {
    if (isCheckoutOver) {
      return;
    }
    const {current: last} = answeredFor;
    // Another question is asked by itself.
    const known = last.queryKey === queryKey ? last : undefined;
    const isOtherCart = !!known?.goods && !!goods && known.goods !== goods;
    const isOtherDay = !!known && known.day !== getToday();
    if (isOtherCart || isOtherDay) {
      // A page over the first step notices it, too, and finds nothing known any more: only one of them tells.
      if (selectIsDeliveryLoaded(getState())) {
        seen.current = look(getState());
      }
      dispatch(deliveryActions.deliveryOutdated());
    }
    answeredFor.current = {queryKey, goods: goods ?? known?.goods, day: getToday()};
  };
  useOnForeground(keepFresh);
  const follow = useEffectEvent(keepFresh);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may be another by now
  useEffect(() => {
    follow();
  }, [queryKey, goods, isCheckoutOver]);

  // A choice that is no longer offered is taken back first.
  const isSettled = useAppSelector(
    state => selectIsDeliveryLoaded(state) && !selectIsDeliveryUnavailable(state),
  );
  useEffect(() => {
    const before = seen.current;
    if (isSettled && before) {
      seen.current = undefined;
      const message = describeNews(before, look(getState()));
      if (message) {
        dispatch(stuffActions.showSnackbar({message}));
      }
    }
  }, [isSettled, dispatch, getState]);
};
