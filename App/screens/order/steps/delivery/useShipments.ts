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

/**
 * Returns the shipments of the chosen delivery, and functions to change their dates and extra
 * services.
 */
export const useShipments = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const service = useAppSelector(selectDeliveryTypeById);
  const offer = useAppSelector(selectDeliveryOffer);
  const variant = useAppSelector(selectShipmentVariant);
  const {delivery_dates: dates = []} = useAppSelector(selectDeliveryPlan);
  const haveServicesFailed = useAppSelector(selectHaveServicesFailed);

  const change = (step: (choices: ShipmentChoices) => ShipmentChoices) => {
    const shipments = step(selectShipmentChoices(getState()));
    dispatch(orderDraftActions.updateOrderData({shipments}));
  };
  /** Selects an extra service, or deselects it. */
  const pressService = (index: number, pressed: ShipmentExtraService) =>
    change(choices => {
      // Read the current state, because one press may change several shipments in a row.
      const {delivery_dates} = selectDeliveryPlan(getState());
      const shipment = offer.variants[variant]?.[index];
      return service && shipment
        ? toggleExtra(
            choices,
            {serviceId: service.id, variant, place: index},
            {
              offered: getOfferedServices(offer, shipment),
              chosen: delivery_dates?.[index]?.extra_services ?? [],
              pressed,
            },
          )
        : choices;
    });
  return {
    service,
    offer,
    variant,
    dates,
    chooseDay: (index: number, day: ChosenDay) =>
      change(choices => chooseDay(choices, {variant, place: index}, day)),
    pressService,
    /** Chooses whether the items are delivered together or in several shipments. */
    chooseVariant: (chosen: number) => change(choices => ({...choices, variant: chosen})),
    haveServicesFailed,
    loadServices: () => {
      const request = selectShipmentServiceRequest(getState());
      if (request) {
        dispatch(extraServiceActions.shipmentServiceRequest(request));
      }
    },
  };
};

export type Shipments = ReturnType<typeof useShipments>;
