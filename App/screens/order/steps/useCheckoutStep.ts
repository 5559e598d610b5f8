import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useNextStep} from 'App/components/forms/useNextStep';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {formatFieldNames} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {orderDraftActions, orderSelector, selectOrderDraft} from 'App/store/order/draft';
import {selectPlacedOrder} from 'App/store/order/placing';
import {selectIsOffline} from 'App/store/stuff';
import {useEffect} from 'react';
import {type CheckoutStep, concernsStep, getNextStep, STEP_ROUTES} from './checkoutSteps';

/** Leads on from a step, once the server has nothing against what was chosen on it. */
export const useCheckoutStep = (step: CheckoutStep) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const push = usePushOnce();
  useEffect(() => {
    const next = getNextStep(step, orderSelector(store.getState()));
    if (next) {
      getInstance()?.prepare(STEP_ROUTES[next]);
    }
  }, [step, store]);

  // Placed while the buyer was on his way back, the order has no more steps.
  const isPlaced = useAppSelector(state => !!selectPlacedOrder(state));
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isPlaced && isFocused) {
      openCart();
    }
  }, [isPlaced, isFocused]);

  // The app itself tells of a lost connection, and when it is back.
  const isToldTwice = useAppSelector(
    state => selectIsOffline(state) && !!selectOrderDraft(state).errors.error,
  );
  useEffect(() => {
    if (isToldTwice) {
      dispatch(orderDraftActions.orderClearErrors(['error']));
    }
  }, [isToldTwice, dispatch]);

  return useNextStep({
    select: selectOrderDraft,
    ask: reply => dispatch(orderDraftActions.validateOrderRequest(reply)),
    concerns: concernsStep(step),
    onNext: () => {
      const next = getNextStep(step, orderSelector(store.getState()));
      if (next) {
        // What nobody has filled in yet isn't wrong. The last step shows what is still held against the order.
        if (next !== 'details') {
          dispatch(orderDraftActions.orderClearErrors());
        }
        // Whoever has opened another page meanwhile stays there.
        push(STEP_ROUTES[next]);
      }
    },
    onRefused: names => {
      if (names.length) {
        IvuAnalytics.validationError(formatFieldNames(names), getInstance()?.getCurrentRoute());
      }
    },
  });
};
