// In which shipments the order comes, when, and with which extra services. Outside the slice, so that it loads only
// with what needs it.
import type {ShipmentServices} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getPickUpPoint, getShipmentCompanies} from 'App/helpers/delivery/deliveries';
import {type DeliveryOffer, planDelivery} from 'App/helpers/delivery/deliveryPlan';
import {
  getChosenVariant,
  getShipmentPreferences,
  type ShipmentChoices,
} from 'App/helpers/delivery/shipmentChoices';
import {getSelectedCityId} from 'App/store/location';
import {hasFailedFor} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveryTypeById, shipmentsSelector} from './deliveryChoices';
import {selectDeliveryScope, toScopedKey} from './deliveryScope';
import {orderSelector} from './draft';

export const selectShipmentChoices = (state: RootState): ShipmentChoices =>
  orderSelector(state).shipments ?? Constants.object;

const selectShipmentOffer = createSelector(
  selectDeliveryTypeById,
  (state: RootState) => orderSelector(state).pickup_point_id,
  (service, pointId): DeliveryOffer => ({
    variants: shipmentsSelector(service?.shipment_types),
    defaultVariant: service?.default_shipment_type_id,
    point: getPickUpPoint(service, pointId),
  }),
);

export const selectShipmentVariant = createSelector(
  selectShipmentOffer,
  selectShipmentChoices,
  getChosenVariant,
);

/** The extra services for the chosen delivery; absent while none is chosen. */
export const selectShipmentServiceRequest = createSelector(
  selectDeliveryScope,
  selectDeliveryTypeById,
  selectShipmentVariant,
  getSelectedCityId,
  (state: RootState) => !!orderSelector(state).jp_requests,
  (scope, service, variant, settlementId, isForParticipants) => {
    if (!service) {
      return undefined;
    }
    const query = {
      settlementId,
      company: service.code,
      type: service.type,
      isJpOrder: isForParticipants ? 1 : 0,
      shipmentKeys: service.shipment_keys?.[variant ? 'separated' : 'unified'],
      companies: getShipmentCompanies(service.shipment_types),
    };
    return {...toScopedKey(scope, query, service.id), query};
  },
);

const selectHasServices = (state: RootState) => {
  const {scope} = state.order.shipmentService;
  return scope !== undefined && scope === selectShipmentServiceRequest(state)?.queryKey;
};

/** Extra services that failed to load have no known price: the order goes without them. */
export const selectHaveServicesFailed = (state: RootState) =>
  hasFailedFor(state.order.shipmentService, selectShipmentServiceRequest(state)?.queryKey) &&
  !selectHasServices(state);

/** Whether it is known what can be added to the chosen delivery by now. */
export const selectAreServicesSettled = (state: RootState) => {
  const {queryKey} = selectShipmentServiceRequest(state) ?? {};
  return (
    queryKey === undefined ||
    state.order.shipmentService.loadedKey === queryKey ||
    selectHaveServicesFailed(state)
  );
};

/** Absent until they are known. */
const selectExtraServices = (state: RootState): ShipmentServices[] | undefined => {
  if (selectHasServices(state)) {
    return state.order.shipmentService.data;
  }
  return selectHaveServicesFailed(state) ? Constants.array : undefined;
};

export const shipmentServiceSelector = (state: RootState): ShipmentServices[] =>
  selectExtraServices(state) ?? Constants.array;

/** What the buyer can choose within the chosen delivery. */
export const selectDeliveryOffer = createSelector(
  selectShipmentOffer,
  selectExtraServices,
  (offer, services): DeliveryOffer => ({...offer, services}),
);

/** The buyer's choices where they are offered, and what the app proposes for the rest. */
export const selectDeliveryPlan = createSelector(
  selectDeliveryOffer,
  selectDeliveryTypeById,
  selectShipmentChoices,
  (offer, service, choices) =>
    planDelivery(offer, getShipmentPreferences(offer, service?.id ?? 0, choices)),
);
