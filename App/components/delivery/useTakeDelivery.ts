import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {getOwnPoint} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {addressDeliveryActions} from 'App/store/order/addressDelivery';
import {getChosenDelivery} from 'App/store/order/chosenDelivery';
import {orderDraftActions} from 'App/store/order/draft';
import {stuffActions} from 'App/store/stuff';

type Choice = {
  /** A pickup point, with its service's fields, is one too. */
  service: DeliveryService;
  /** The buyer has tried it out: the order takes it together with the service. */
  address?: UserDeliveryAddress;
  onTaken?: () => void;
};

/**
 * Lets the order go with a service or to a pickup point, and leads back to the checkout. What either demands of
 * the buyer he has to accept before.
 */
export const useTakeDelivery = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  return ({service, address, onTaken}: Choice) => {
    const point = getOwnPoint(service);
    const take = () => {
      const order = getChosenDelivery(getState(), {service, pointId: point?.id, address});
      dispatch(
        address
          ? addressDeliveryActions.acceptNewDeliveryTypes(order)
          : orderDraftActions.updateOrderData(order),
      );
      onTaken?.();
      getInstance()?.popTo('OrderSteps');
    };
    const {title, text} = point?.confirmation_message ?? service.confirmation_message ?? {};
    if (!title && !text) {
      take();
      return;
    }
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title,
        description: text,
        secondButtonTitle: 'Принять',
        onSecondPress: () => {
          dispatch(stuffActions.hideSwipeModal());
          take();
        },
      }),
    );
  };
};
