import type {UserDeliveryAddress} from 'App/api/records/delivery';
import type {JPDelivery} from 'App/api/records/jp';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {selectJPOrganizers} from 'App/store/order/organizers';

/**
 * Returns a function that selects an organiser of joint purchases for the order. They deliver it to
 * the address, or hand it over at the pickup point.
 */
export const useOrganizerDelivery = () => {
  const {dispatch, getState} = useAppStore();
  return (
    organizerId: number,
    {address, point}: {address?: UserDeliveryAddress; point?: JPDelivery},
  ) => {
    const organizer = selectJPOrganizers(getState()).find(({id}) => id === organizerId);
    dispatch(
      orderDraftActions.updateOrderData({
        ...WITHOUT_DELIVERY,
        jp_purchase_id: organizer?.jp_purchase?.id,
        jp_delivery_address_id: address?.jp_delivery_address_id,
        userDeliveryAddress: address,
        jp_delivery_pickup_id: point?.id,
        jp_delivery_pickup_address: point?.text,
      }),
    );
    dispatch(orderDraftActions.orderClearErrors());
    // Orders through an organiser can't have a promo code.
    if (orderSelector(getState()).promo_code) {
      dispatch(orderDraftActions.deletePromoCode());
    }
    getInstance()?.popTo('OrderSteps');
  };
};
