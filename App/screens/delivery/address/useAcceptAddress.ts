import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {useSetCity} from 'App/screens/delivery/useSetCity';
import {selectTriedPlace} from 'App/store/daData';
import {getSelectedCityId} from 'App/store/location';
import {addressDeliveryActions, selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import {getChosenDelivery} from 'App/store/order/chosenDelivery';

type Accepted = {
  service: DeliveryService;
  /** Where the courier goes. */
  address?: UserDeliveryAddress;
  /** What a manager has to find. */
  addressManager?: string;
  /** Of the service among the others, from 0. */
  position?: number;
};

/** Takes the place that was tried out, with what brings the order there, and leads back to the checkout. */
export const useAcceptAddress = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const {setCity, isSetting} = useSetCity();

  const accept = (accepted: Accepted) => {
    const finish = () => {
      const state = getState();
      dispatch(
        addressDeliveryActions.acceptNewDeliveryTypes({
          ...getChosenDelivery(state, accepted),
          dadata_info: (accepted.address && selectTriedPlace(state).data?.suggestion?.data) ?? null,
        }),
      );
      getInstance()?.popTo('OrderSteps');
      const {service, position} = accepted;
      IvuAnalytics.checkoutClickElement(
        'click',
        'delivery_choose',
        'delivery_courier',
        service.group,
        service.min_delivery_date,
        position === undefined ? undefined : position + 1,
        service.cost,
      );
    };
    const state = getState();
    const cityId = selectNewAddressDelivery(state).data?.settlementId;
    if (!accepted.address || !cityId || cityId === getSelectedCityId(state)) {
      finish();
      return;
    }
    // The address lies in another settlement: the order goes there as a whole, or not at all.
    setCity(
      {
        city: {id: cityId},
        doNotRefreshUser: true,
        setResponseCity: true,
        withoutCleanOrder: true,
      },
      finish,
    );
  };
  return {accept, isAccepting: isSetting};
};
