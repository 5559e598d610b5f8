// Shipments of the order, with their dates and extra services. Kept out of the slice, so that this
// module loads only with the code that uses it.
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

/** Request for the extra services of the chosen delivery. Undefined if no delivery is chosen. */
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

/**
 * Whether the extra services failed to load. Their prices are unknown then, so the order goes
 * without them.
 */
export const selectHaveServicesFailed = (state: RootState) =>
  hasFailedFor(state.order.shipmentService, selectShipmentServiceRequest(state)?.queryKey) &&
  !selectHasServices(state);

/**
 * Whether the extra services of the chosen delivery have loaded or failed to load. True if no
 * delivery is chosen.
 */
export const selectAreServicesSettled = (state: RootState) => {
  const {queryKey} = selectShipmentServiceRequest(state) ?? {};
  return (
    queryKey === undefined ||
    state.order.shipmentService.loadedKey === queryKey ||
    selectHaveServicesFailed(state)
  );
};

/** Extra services of the chosen delivery. Undefined until they are loaded, empty if that failed. */
const selectExtraServices = (state: RootState): ShipmentServices[] | undefined => {
  if (selectHasServices(state)) {
    return state.order.shipmentService.data;
  }
  return selectHaveServicesFailed(state) ? Constants.array : undefined;
};

export const shipmentServiceSelector = (state: RootState): ShipmentServices[] =>
  selectExtraServices(state) ?? Constants.array;

/** Shipments, dates and extra services that the user can choose from. */
export const selectDeliveryOffer = createSelector(
  selectShipmentOffer,
  selectExtraServices,
  (offer, services): DeliveryOffer => ({...offer, services}),
);

/**
 * The user's choices of shipments, dates and extra services. Defaults replace those that are
 * missing or unavailable.
 */
export const selectDeliveryPlan = createSelector(
  selectDeliveryOffer,
  selectDeliveryTypeById,
  selectShipmentChoices,
  (offer, service, choices) =>
    planDelivery(offer, getShipmentPreferences(offer, service?.id ?? 0, choices)),
);
