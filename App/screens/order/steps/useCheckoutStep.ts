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

const usePrepareNextStep = (step: CheckoutStep) => {
  const store = useAppStore();
  useEffect(() => {
    const next = getNextStep(step, orderSelector(store.getState()));
    if (next) {
      getInstance()?.prepare(STEP_ROUTES[next]);
    }
  }, [step, store]);
};

/** Opens the cart if the user goes back to this step after the order was placed. */
const useLeavePlacedOrder = () => {
  const isPlaced = useAppSelector(state => !!selectPlacedOrder(state));
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isPlaced && isFocused) {
      openCart();
    }
  }, [isPlaced, isFocused]);
};

/**
 * Clears the general error while the app is offline, because a toast already reports the lost
 * connection.
 */
const useClearErrorOffline = () => {
  const dispatch = useAppDispatch();
  const isShownTwice = useAppSelector(
    state => selectIsOffline(state) && !!selectOrderDraft(state).errors.error,
  );
  useEffect(() => {
    if (isShownTwice) {
      dispatch(orderDraftActions.orderClearErrors(['error']));
    }
  }, [isShownTwice, dispatch]);
};

/** Validates the choices of a step on the server, and then opens the next step. */
export const useCheckoutStep = (step: CheckoutStep) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const push = usePushOnce();
  usePrepareNextStep(step);
  useLeavePlacedOrder();
  useClearErrorOffline();

  return useNextStep({
    select: selectOrderDraft,
    dispatchRequest: reply => dispatch(orderDraftActions.validateOrderRequest(reply)),
    concerns: concernsStep(step),
    onNext: () => {
      const next = getNextStep(step, orderSelector(store.getState()));
      if (!next) {
        return;
      }
      // The user hasn't filled in the later steps yet, so clear their errors. The last step shows
      // all errors that are left.
      if (next !== 'details') {
        dispatch(orderDraftActions.orderClearErrors());
      }
      // Does nothing if the user has opened another page in the meantime.
      push(STEP_ROUTES[next]);
    },
    onRefused: names => {
      if (names.length) {
        IvuAnalytics.validationError(formatFieldNames(names), getInstance()?.getCurrentRoute());
      }
    },
  });
};
