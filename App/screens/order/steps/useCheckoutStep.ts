import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useNext} from 'App/components/forms/useNext';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions, orderSelector, selectOrderDraft} from 'App/store/order/draft';
import {useEffect} from 'react';
import {type CheckoutStep, concernsStep, getNextStep, STEP_ROUTES} from './checkoutSteps';

/** A promo code belongs to one checkout, which is open as long as its first step. */
const useOwnPromoCode = (step: CheckoutStep) => {
  const {dispatch, getState} = useAppStore();
  useEffect(
    () => () => {
      const {draft, placedOrder} = getState().order;
      if (step === 'delivery' && draft.values.promo_code && !placedOrder) {
        dispatch(orderDraftActions.deletePromoCode());
      }
    },
    [step, dispatch, getState],
  );
};

/** Leads on from a step, once the server has nothing against what was chosen on it. */
export const useCheckoutStep = (step: CheckoutStep) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  useOwnPromoCode(step);
  return useNext({
    select: selectOrderDraft,
    ask: reply => dispatch(orderDraftActions.validateOrderRequest(reply)),
    concerns: concernsStep(step),
    onNext: () => {
      const next = getNextStep(step, orderSelector(store.getState()));
      if (next) {
        getInstance()?.push(STEP_ROUTES[next]);
      }
    },
    onRefused: names =>
      IvuAnalytics.validationError(names.join(','), getInstance()?.getCurrentRoute()),
  });
};
