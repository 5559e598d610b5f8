import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {getOwnPoint} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectPlaceQuery} from 'App/store/daData';
import type {DraftPatch} from 'App/store/draft';
import {getSelectedCityId, selectIsCurrentCity} from 'App/store/location';
import {addressDeliveryActions, selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import type {OrderChoices} from 'App/store/order/choices';
import {getDeliveryPatch} from 'App/store/order/chosenDelivery';
import {orderDraftActions} from 'App/store/order/draft';
import {stuffActions} from 'App/store/stuff';
import {useSetCity} from './useSetCity';

type Choice = {
  /** A pickup point, with its service's fields, is one too. */
  service: DeliveryService;
  /** The buyer has tried it out: the order takes it together with the service. */
  address?: UserDeliveryAddress;
  /** He has tried out one that a manager has to find. */
  addressManager?: string;
  /** What else the order needs to get there. */
  order?: DraftPatch<OrderChoices>;
  onTaken?: () => void;
};

/**
 * Lets the order go with a service or to a pickup point, and leads back to the checkout. What either demands of
 * the buyer he has to accept before.
 */
export const useSelectDelivery = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const {setCity, isSetting} = useSetCity();
  const takeDelivery = ({service, address, addressManager, onTaken, ...choice}: Choice) => {
    const point = getOwnPoint(service);
    const leave = () => {
      onTaken?.();
      getInstance()?.popTo('OrderSteps');
    };
    const take = () => {
      const state = getState();
      const isAddressed = !!(address || addressManager);
      const tried = selectNewAddressDelivery(state);
      const {suggestion} = selectPlaceQuery(state).data ?? {};
      const order = {
        ...getDeliveryPatch(state, {service, pointId: point?.id, address, addressManager}),
        ...choice.order,
        ...(isAddressed && {dadata_info: (address && suggestion?.data) ?? null}),
      };
      const change = () => {
        const isKnown = isAddressed && selectNewAddressDelivery(getState()) === tried;
        dispatch(
          isKnown
            ? addressDeliveryActions.acceptNewDeliveryTypes(order)
            : orderDraftActions.updateOrderData(order),
        );
      };
      const cityId = (isAddressed && tried.data?.settlementId) || getSelectedCityId(state);
      if (selectIsCurrentCity(state, cityId)) {
        change();
        leave();
        return;
      }
      // The order goes to another settlement as a whole or not at all, also when the buyer looks elsewhere by then.
      const kept = {doNotRefreshUser: true, setResponseCity: true, withoutCleanOrder: true};
      setCity({city: {id: cityId}, ...kept, onSuccess: change}, leave);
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
        onSecondPress: take,
      }),
    );
  };
  return {takeDelivery, isTaking: isSetting};
};
