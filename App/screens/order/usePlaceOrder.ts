import type {PlacedOrder} from 'App/api/records/order';
import {useSubmit} from 'App/components/forms/useSubmit';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {FieldErrors} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {selectIsDeliveryPending} from 'App/store/order/chosenDelivery';
import {selectHasSignedInAtCheckout} from 'App/store/order/draft';
import {selectIsSessionLost} from 'App/store/order/draftUpdate';
import {getOrderToPlace, placingActions, selectIsPlacing} from 'App/store/order/placing';
import {selectHasOrderChanged, selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';

/**
 * Places the order from any page of the checkout, unless it has changed since the user saw it. The
 * saga then opens the next page, or the one where the user can fix the errors.
 */
export const usePlaceOrder = () => {
  const {dispatch, getState} = useAppStore();
  const {send} = useSubmit();
  const isPlacing = useAppSelector(selectIsPlacing);
  const place = (onFailure?: (errors: FieldErrors) => void) => {
    if (selectHasSignedInAtCheckout(getState())) {
      // Don't place the order: the sign-in has replaced the guest's cart with one that the user
      // hasn't seen yet.
      openCart();
      return;
    }
    if (selectIsSessionLost(getState())) {
      // The user can sign in again on the last step.
      getInstance()?.popTo('OrderDetailsStep');
      return;
    }
    if (selectHasOrderChanged(getState()) || selectIsDeliveryPending(getState())) {
      getInstance()?.popTo('OrderDetailsStep');
      const {warning: toastType} = Constants.toastType;
      const text = 'Заказ изменился. Проверьте его ещё раз';
      dispatch(stuffActions.showToastMessage({toastType, text}));
      return;
    }
    const order = getOrderToPlace(selectOrder(getState()));
    send<PlacedOrder>(reply => dispatch(placingActions.createOrderRequest({order, ...reply})), {
      onFailure,
    });
  };
  return {place, isPlacing};
};
