import {getDaysFromToday} from 'App/helpers/dates/dates';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useOnReturn} from 'App/helpers/hooks/useOnReturn';
import {describeDates} from 'App/helpers/order/orderDelivery';
import {selectIsDeliveryKnown} from 'App/store/order/chosenDelivery';
import {selectOrder} from 'App/store/order/wholeOrder';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import dayjs from 'dayjs';
import {useEffect, useRef} from 'react';

const writeDates = (state: RootState) => describeDates(selectOrder(state)).join();

/**
 * Whoever comes back to the app on another day is offered the dates of that day, and told if his order comes on
 * another one by now. The first step stays open below all others, so this holds for the whole checkout.
 */
export const useNewDay = (refresh: () => void) => {
  const {dispatch, getState} = useAppStore();
  const isKnown = useAppSelector(selectIsDeliveryKnown);
  const answeredOn = useRef(dayjs());
  const datesBefore = useRef<string>(undefined);
  useOnReturn(() => {
    const {placing, placedOrder} = getState().order;
    if (!placing && !placedOrder && getDaysFromToday(answeredOn.current) !== 0) {
      datesBefore.current ??= writeDates(getState());
      refresh();
    }
  });
  useEffect(() => {
    if (isKnown) {
      const before = datesBefore.current;
      answeredOn.current = dayjs();
      datesBefore.current = undefined;
      if (before !== undefined && before !== writeDates(getState())) {
        dispatch(stuffActions.showSnackbar({message: 'Дата доставки изменилась'}));
      }
    }
  }, [isKnown, dispatch, getState]);
};
