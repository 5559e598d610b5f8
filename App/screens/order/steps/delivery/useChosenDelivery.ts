import type {ShipmentExtraService} from 'App/api/records/delivery';
import {getOfferedServices} from 'App/helpers/delivery/deliveryPlan';
import {
  type ChosenDay,
  chooseDay,
  type ShipmentChoices,
  toggleExtra,
} from 'App/helpers/delivery/shipmentChoices';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {selectDeliveryTypeById} from 'App/store/order/deliveryChoices';
import {orderDraftActions} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {
  selectDeliveryOffer,
  selectDeliveryPlan,
  selectHaveServicesFailed,
  selectShipmentChoices,
  selectShipmentServiceRequest,
  selectShipmentVariant,
} from 'App/store/order/shipments';

export const useChosenDelivery = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const deliveryService = useAppSelector(selectDeliveryTypeById);
  const offer = useAppSelector(selectDeliveryOffer);
  const variant = useAppSelector(selectShipmentVariant);
  const {delivery_dates: dates = []} = useAppSelector(selectDeliveryPlan);
  const haveExtraServicesFailed = useAppSelector(selectHaveServicesFailed);

  const change = (update: (choices: ShipmentChoices) => ShipmentChoices) => {
    const choices = update(selectShipmentChoices(getState()));
    dispatch(orderDraftActions.updateOrderData({shipments: choices}));
  };
  const toggleExtraService = (index: number, pressed: ShipmentExtraService) =>
    change(choices => {
      // Read the current state, because one press may change several shipments in a row.
      const {delivery_dates} = selectDeliveryPlan(getState());
      const shipment = offer.variants[variant]?.[index];
      if (!deliveryService || !shipment) {
        return choices;
      }
      const place = {serviceId: deliveryService.id, variant, place: index};
      const chosen = delivery_dates?.[index]?.extra_services ?? [];
      const offered = getOfferedServices(offer, shipment);
      return toggleExtra(choices, place, {offered, chosen, pressed});
    });
  return {
    deliveryService,
    offer,
    variant,
    dates,
    chooseDay: (index: number, day: ChosenDay) =>
      change(choices => chooseDay(choices, {variant, place: index}, day)),
    toggleExtraService,
    /** Chooses whether the items are delivered together or in several shipments. */
    chooseVariant: (chosen: number) => change(choices => ({...choices, variant: chosen})),
    haveExtraServicesFailed,
    loadExtraServices: () => {
      const request = selectShipmentServiceRequest(getState());
      if (request) {
        dispatch(extraServiceActions.shipmentServiceRequest(request));
      }
    },
  };
};

export type ChosenDelivery = ReturnType<typeof useChosenDelivery>;
