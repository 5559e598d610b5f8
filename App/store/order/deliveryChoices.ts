// Delivery methods to choose from. Kept out of the slice, so that this module loads only with the
// code that uses it.
import type {
  DeliveryBlock,
  DeliveryCategory,
  DeliveryService,
  Shipment,
} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getDeliveryTypeById} from 'App/helpers/delivery/deliveries';
import {mapPickupPointsInfo} from 'App/helpers/delivery/pickupFilters';
import {mapPickupPoints, sortSavedPickupPoint} from 'App/helpers/delivery/pickupPoints';
import {getShipmentsWithDates, type ShipmentWithDates} from 'App/helpers/delivery/shipments';
import type {Maybe} from 'App/helpers/server/coerce';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {pick} from 'es-toolkit/object/pick';
import {createSelector, createStructuredSelector} from 'reselect';
import {type AddressDelivery, selectAddressDelivery} from './addressDelivery';
import type {CityDelivery, DeliveryTypesRequest} from './delivery';
import {isInScope, selectDeliveryScope, toRequest} from './deliveryScope';
import {getDeliveryTypeId, isPartnerGoods, orderSelector} from './draft';
import {selectJPDelivery} from './organizers';
import {selectSavedPickupPoints} from './pickupPoints';

const {deliveryCategories, deliveryTypes, deliveryRecalculateType} = Constants;
const MANAGER = `_${deliveryTypes.manager}` as const;

/** Postal code of the address. Undefined unless the price of the chosen service depends on it. */
const selectPostalCode = (state: RootState) => {
  const {deliveryTypeId, userDeliveryAddress} = orderSelector(state);
  return deliveryRecalculateType.includes(deliveryTypeId ?? 0)
    ? userDeliveryAddress?.postal_code
    : undefined;
};

export const selectDeliveryTypesRequest = createSelector(
  selectDeliveryScope,
  createStructuredSelector({
    cityId: getSelectedCityId,
    isRemote: isPartnerGoods,
    postalCode: selectPostalCode,
    jpRequests: (state: RootState) => orderSelector(state).jp_requests,
  }),
  (state: RootState) => orderSelector(state).delivery_kladr_id,
  (state: RootState) => getDeliveryTypeId(state) === deliveryTypes.manager,
  (scope, query, deliveryKladrId, isWithManager): DeliveryTypesRequest => ({
    ...toRequest(scope, query),
    // Don't include these values in the query key: they are set after the response arrives and
    // would cause a second request.
    deliveryKladrId,
    isWithManager,
  }),
);

const keepManager = ({items}: DeliveryCategory): Record<string, DeliveryService> =>
  items && !Array.isArray(items) ? pick(items, [MANAGER]) : {};

/**
 * Replaces the courier services with those that deliver to the address. The manager's service
 * always stays.
 */
const replaceCourierServices = (
  categories: DeliveryCategory[],
  delivery: Maybe<AddressDelivery>,
): DeliveryCategory[] => {
  if (!delivery) {
    return categories;
  }
  const replaceServices = (category: DeliveryCategory): DeliveryCategory => ({
    ...category,
    items: {...keepManager(category), ...delivery.services},
    restricted_russian_post_sids: delivery.restrictedPostSids,
    restricted_russian_post_message: delivery.restrictedPostMessage ?? '',
    settlementId: delivery.settlementId,
  });
  return categories.map(category =>
    category.id === deliveryCategories.courier ? replaceServices(category) : category,
  );
};

/** Adds delivery through organisers. It comes first if all other categories are disabled. */
const addOrganizers = (categories: DeliveryCategory[], organizers: Maybe<DeliveryCategory>) => {
  if (!organizers) {
    return categories;
  }
  return categories.every(({is_enabled}) => is_enabled === false)
    ? [organizers, ...categories]
    : [...categories, organizers];
};

const composeDelivery = (
  city: Maybe<CityDelivery>,
  address: Maybe<AddressDelivery>,
  organizers: Maybe<DeliveryCategory>,
) => {
  if (!city) {
    return city;
  }
  const categories = replaceCourierServices(city.categories, address);
  return city.isJpRequestAvailable ? addOrganizers(categories, organizers) : categories;
};

/** Delivery methods in the selected city. Undefined until they are loaded. */
export const selectCityDelivery = (state: RootState): CityDelivery | undefined =>
  isInScope(state, state.order.deliveryTypes) ? state.order.deliveryTypes.data : undefined;
/** Minimum price and date of each delivery category. Undefined until they are loaded. */
export const selectDeliveryBlocks = (state: RootState): DeliveryBlock[] | undefined =>
  isInScope(state, state.order.deliveryBlocks) ? state.order.deliveryBlocks.data : undefined;
export const selectReadyItems = ({order}: RootState) => order.readyForDelivery;

/** All delivery categories for this order. */
export const deliveryTypesSelector = createSelector(
  selectCityDelivery,
  selectAddressDelivery,
  selectJPDelivery,
  composeDelivery,
);
/**
 * Delivery categories for an address that the user has selected but not confirmed. Undefined if
 * there is none.
 */
const selectNewDeliveryTypes = createSelector(
  selectCityDelivery,
  ({order}: RootState) => order.newAddressDelivery.data,
  selectJPDelivery,
  (city, address, organizers) => address && composeDelivery(city, address, organizers),
);

/** The chosen delivery service. Null if it isn't available. */
export const selectDeliveryTypeById = createSelector(
  deliveryTypesSelector,
  selectAddressDelivery,
  getDeliveryTypeId,
  // While the city's services reload, look for the chosen one among the services for the address.
  (categories, address, id) =>
    getDeliveryTypeById(categories, id) ?? address?.services[`_${id}`] ?? null,
);

const findCategory = (categories: Maybe<DeliveryCategory[]>, categoryId: number) =>
  categories?.find(({id}) => id === categoryId);

/**
 * Returns the delivery category with this id for the address that the user is selecting. If they
 * aren't selecting one, returns the category for the order's address.
 */
export const selectDeliveryByType = (state: RootState, categoryId: number) =>
  findCategory(selectNewDeliveryTypes(state) ?? deliveryTypesSelector(state), categoryId);

const selectPickupServices = (state: RootState): NonNullable<DeliveryCategory['items']> =>
  findCategory(deliveryTypesSelector(state), deliveryCategories.pickup)?.items ?? Constants.array;
export const selectPickupPoints = createSelector(selectPickupServices, mapPickupPoints);
/** Pickup points where the user has collected orders before, if they are still available. */
export const selectUsedPickupPoints = createSelector(
  selectSavedPickupPoints,
  selectPickupPoints,
  (saved, points) =>
    sortSavedPickupPoint(
      saved.flatMap(({id}) => points.find(({pickup_point_id}) => pickup_point_id === id) ?? []),
    ),
);
export const selectPickupPointsInfo = createSelector(selectPickupServices, mapPickupPointsInfo);

/** Shipments with the days to choose from. Recalculated only if `shipmentTypes` changes. */
export const shipmentsSelector = createSelector(
  (shipmentTypes: Shipment[][] | undefined) => shipmentTypes,
  (shipmentTypes): ShipmentWithDates[][] =>
    shipmentTypes ? getShipmentsWithDates(shipmentTypes) : Constants.array,
);
