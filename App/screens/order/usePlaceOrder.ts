import type {PlacedOrder} from 'App/api/records/order';
import {useSending} from 'App/components/forms/useSending';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {FieldErrors} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {STEP_ROUTES} from 'App/screens/order/steps/checkoutSteps';
import {getOrderToPlace, placingActions, selectIsPlacing} from 'App/store/order/placing';
import {selectOrder} from 'App/store/order/wholeOrder';

export const openCheckStep = () => getInstance()?.popTo(STEP_ROUTES.details);

/**
 * Places the order that the checkout has filled in, from any of its pages. The check step below them knows
 * what follows an order, and what is wrong with a refused one.
 */
export const usePlaceOrder = () => {
  const {dispatch, getState} = useAppStore();
  const {send} = useSending();
  const isPlacing = useAppSelector(selectIsPlacing);
  const place = (onRefused: (errors: FieldErrors) => void) => {
    const order = getOrderToPlace(selectOrder(getState()));
    send<PlacedOrder>(reply => dispatch(placingActions.createOrderRequest({order, ...reply})), {
      onSuccess: openCheckStep,
      onFailure: onRefused,
    });
  };
  return {place, isPlacing};
};
