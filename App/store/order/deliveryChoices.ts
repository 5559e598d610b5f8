import type {Shipment} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {mapPickupPointsInfo} from 'App/helpers/delivery/pickupFilters';
import {mapPickupPoints} from 'App/helpers/delivery/pickupPoints';
import {getShipmentsToDate, type ShipmentToDate} from 'App/helpers/delivery/shipments';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveries} from './delivery';

/** The points and days that a buyer chooses from. They stand apart from the slice, which comes with the start. */
const selectPickupServices = (state: RootState) =>
  selectDeliveries(state, Constants.deliveryCategories.pickup);
export const selectPickupPoints = createSelector(selectPickupServices, mapPickupPoints);
export const selectPickupPointsInfo = createSelector(selectPickupServices, mapPickupPointsInfo);

/** For a service's `shipment_types`; each list is made once. */
export const shipmentsSelector = createSelector(
  (shipmentTypes: Shipment[][] | undefined) => shipmentTypes,
  (shipmentTypes): ShipmentToDate[][] =>
    shipmentTypes ? getShipmentsToDate(shipmentTypes) : Constants.array,
);
