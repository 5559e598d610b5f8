import type {PlacedOrder} from 'App/api/records/order';
import {useSending} from 'App/components/forms/useSending';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {FieldErrors} from 'App/helpers/server/errors';
import {openCart} from 'App/navigation/openCart';
import {selectIsCartUnseen} from 'App/store/order/draft';
import {getOrderToPlace, placingActions, selectIsPlacing} from 'App/store/order/placing';
import {selectOrder} from 'App/store/order/wholeOrder';

/**
 * Places the order that the checkout has filled in, from any of its pages. Its worker leads the buyer on from
 * there, or back to what is wrong.
 */
export const usePlaceOrder = () => {
  const {dispatch, getState} = useAppStore();
  const {send} = useSending();
  const isPlacing = useAppSelector(selectIsPlacing);
  const place = (onFailure?: (errors: FieldErrors) => void) => {
    if (selectIsCartUnseen(getState())) {
      openCart();
      return;
    }
    const order = getOrderToPlace(selectOrder(getState()));
    send<PlacedOrder>(reply => dispatch(placingActions.createOrderRequest({order, ...reply})), {
      onFailure,
    });
  };
  return {place, isPlacing};
};
