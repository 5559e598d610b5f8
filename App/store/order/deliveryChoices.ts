// The ways of delivery that a buyer chooses from. Outside the slice, so that it loads only with what needs it.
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

/** Some services have another price for each postal code. */
const selectPostalCode = (state: RootState) => {
  const {deliveryTypeId, userDeliveryAddress} = orderSelector(state);
  return deliveryRecalculateType.includes(deliveryTypeId ?? 0)
    ? userDeliveryAddress?.postal_code
    : undefined;
};

/** The request for the ways of delivery. */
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
    // Both follow from the answer: as parts of the question they would only have it asked once more.
    deliveryKladrId,
    isWithManager,
  }),
);

const keepManager = ({items}: DeliveryCategory): Record<string, DeliveryService> =>
  items && !Array.isArray(items) ? pick(items, [MANAGER]) : {};

/** With an address the courier's category has the services that deliver there, and always the manager's. */
const addAddress = (
  categories: DeliveryCategory[],
  delivery: Maybe<AddressDelivery>,
): DeliveryCategory[] =>
  delivery
    ? categories.map(category =>
        category.id === deliveryCategories.courier
          ? {
              ...category,
              items: {...keepManager(category), ...delivery.services},
              restricted_russian_post_sids: delivery.restrictedPostSids,
              restricted_russian_post_message: delivery.restrictedPostMessage ?? '',
              settlementId: delivery.settlementId,
            }
          : category,
      )
    : categories;

/** The organisers come first where there is no other way. */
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
) =>
  city &&
  addOrganizers(
    addAddress(city.categories, address),
    city.isJpRequestAvailable ? organizers : undefined,
  );

/** Absent until it is known how orders get to the chosen city. */
export const selectCityDelivery = (state: RootState): CityDelivery | undefined =>
  isInScope(state, state.order.deliveryTypes) ? state.order.deliveryTypes.data : undefined;
/** What each way costs at least, and when it comes; absent until there is an answer, also while that fails and is asked for again. */
export const selectDeliveryBlocks = (state: RootState): DeliveryBlock[] | undefined =>
  isInScope(state, state.order.deliveryBlocks) ? state.order.deliveryBlocks.data : undefined;
export const selectReadyItems = ({order}: RootState) => order.readyForDelivery;

/** All ways in which this order can get to its buyer. */
export const deliveryTypesSelector = createSelector(
  selectCityDelivery,
  selectAddressDelivery,
  selectJPDelivery,
  composeDelivery,
);
/** The ways of delivery at the address that the buyer tries out; absent without one. */
const selectNewDeliveryTypes = createSelector(
  selectCityDelivery,
  ({order}: RootState) => order.newAddressDelivery.data,
  selectJPDelivery,
  (city, address, organizers) => address && composeDelivery(city, address, organizers),
);

/** The service that the buyer has chosen; null while it isn't offered. */
export const selectDeliveryTypeById = createSelector(
  deliveryTypesSelector,
  selectAddressDelivery,
  getDeliveryTypeId,
  // While the city's services are asked for anew, the chosen one is still found among those at the address.
  (categories, address, id) =>
    getDeliveryTypeById(categories, id) ?? address?.services[`_${id}`] ?? null,
);

const findCategory = (categories: Maybe<DeliveryCategory[]>, categoryId: number) =>
  categories?.find(({id}) => id === categoryId);

/** A category at the address that the buyer tries out, or else at that of the order. */
export const selectDeliveryByType = (state: RootState, categoryId: number) =>
  findCategory(selectNewDeliveryTypes(state) ?? deliveryTypesSelector(state), categoryId);

const selectPickupServices = (state: RootState): NonNullable<DeliveryCategory['items']> =>
  findCategory(deliveryTypesSelector(state), deliveryCategories.pickup)?.items ?? Constants.array;
export const selectPickupPoints = createSelector(selectPickupServices, mapPickupPoints);
/** Those at which the buyer has collected orders before, if orders still go there. */
export const selectUsedPickupPoints = createSelector(
  selectSavedPickupPoints,
  selectPickupPoints,
  (saved, points) =>
    sortSavedPickupPoint(
      saved.flatMap(({id}) => points.find(({pickup_point_id}) => pickup_point_id === id) ?? []),
    ),
);
export const selectPickupPointsInfo = createSelector(selectPickupServices, mapPickupPointsInfo);

/** For a service's `shipment_types`; each list is made once. */
export const shipmentsSelector = createSelector(
  (shipmentTypes: Shipment[][] | undefined) => shipmentTypes,
  (shipmentTypes): ShipmentWithDates[][] =>
    shipmentTypes ? getShipmentsWithDates(shipmentTypes) : Constants.array,
);
