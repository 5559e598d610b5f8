import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useNext} from 'App/components/forms/useNext';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions, orderSelector, selectOrderDraft} from 'App/store/order/draft';
import {useEffect} from 'react';
import {type CheckoutStep, concernsStep, getNextStep, STEP_ROUTES} from './checkoutSteps';

/** Leads on from a step, once the server has nothing against what was chosen on it. */
export const useCheckoutStep = (step: CheckoutStep) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  useEffect(() => {
    const next = getNextStep(step, orderSelector(store.getState()));
    if (next) {
      getInstance()?.prepare(STEP_ROUTES[next]);
    }
  }, [step, store]);
  return useNext({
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
        getInstance()?.push(STEP_ROUTES[next]);
      }
    },
    onRefused: names =>
      IvuAnalytics.validationError(names.join(','), getInstance()?.getCurrentRoute()),
  });
};
