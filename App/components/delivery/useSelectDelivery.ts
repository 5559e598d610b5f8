import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {getSinglePoint} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectPlaceQuery} from 'App/store/daData';
import type {DraftPatch} from 'App/store/draft';
import {getSelectedCityId, selectIsCurrentCity} from 'App/store/location';
import {addressDeliveryActions, selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import type {OrderChoices} from 'App/store/order/choices';
import {getDeliveryPatch} from 'App/store/order/chosenDelivery';
import {orderDraftActions} from 'App/store/order/draft';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {useSetCity} from './useSetCity';

type Choice = {
  /**
   * A delivery service, or a pickup point (`PickupPointEntry`), which includes the fields of its
   * service.
   */
  service: DeliveryService;
  /** New address that the user has confirmed, to save in the order together with the service. */
  address?: UserDeliveryAddress;
  /**
   * New address as text, if no service delivers there and a manager has to arrange the delivery.
   */
  addressManager?: string;
  /** Other order fields to update together with the service. */
  order?: DraftPatch<OrderChoices>;
  onSelected?: () => void;
};

/** Returns the order fields that change with the selected service or pickup point. */
const getOrderPatch = (state: RootState, {service, address, addressManager, order}: Choice) => {
  const pointId = getSinglePoint(service)?.id;
  const patch = {...getDeliveryPatch(state, {service, pointId, address, addressManager}), ...order};
  if (!address && !addressManager) {
    return patch;
  }
  // Save the details of the new address. If there are none, as for `addressManager`, null removes
  // the details of the old address.
  const {suggestion} = selectPlaceQuery(state).data ?? {};
  return {...patch, dadata_info: (address && suggestion?.data) ?? null};
};

/**
 * Sets the order's delivery service or pickup point and returns to the checkout. If the service or
 * point has a confirmation message, the user has to accept it first.
 */
export const useSelectDelivery = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const {setCity, isSetting} = useSetCity();

  /**
   * Saves the choice in the order and returns to the checkout. Changes the user's city first if
   * necessary.
   */
  const applyChoice = (choice: Choice) => {
    const state = getState();
    const order = getOrderPatch(state, choice);
    const isToNewAddress = !!(choice.address || choice.addressManager);
    const newDelivery = selectNewAddressDelivery(state);

    const updateOrder = () => {
      // Also save the delivery services found for the new address, unless they were cleared or
      // replaced while the city changed.
      const areServicesCurrent =
        isToNewAddress && selectNewAddressDelivery(getState()) === newDelivery;
      dispatch(
        areServicesCurrent
          ? addressDeliveryActions.acceptNewAddress(order)
          : orderDraftActions.updateOrderData(order),
      );
    };
    const leave = () => {
      choice.onSelected?.();
      getInstance()?.popTo('OrderSteps');
    };

    // If the new address is in another city, the user's city has to change first.
    const cityId = (isToNewAddress && newDelivery.data?.settlementId) || getSelectedCityId(state);
    if (selectIsCurrentCity(state, cityId)) {
      updateOrder();
      leave();
      return;
    }
    const options = {doNotRefreshUser: true, setResponseCity: true, withoutCleanOrder: true};
    // Update the order only once the city has changed, so that the order and the city always match.
    // `onSuccess` also runs if the user has left the page by then.
    setCity({city: {id: cityId}, ...options, onSuccess: updateOrder}, leave);
  };

  const selectDelivery = (choice: Choice) => {
    const {service} = choice;
    const message = getSinglePoint(service)?.confirmation_message ?? service.confirmation_message;
    if (!message?.title && !message?.text) {
      applyChoice(choice);
      return;
    }
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: message.title,
        description: message.text,
        secondButtonTitle: 'Принять',
        onSecondPress: () => applyChoice(choice),
      }),
    );
  };
  return {selectDelivery, isSelecting: isSetting};
};
