// Changes the order's delivery and checks whether it is still available. Kept out of the slice, so
// that this module loads only with the code that uses it.
import type {DeliveryService, PickupPoint, UserDeliveryAddress} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getAddressText} from 'App/helpers/delivery/addresses';
import {
  getPickUpPoint,
  getPoints,
  isAnotherCompanyDelivery,
  isDeliveryChecked,
} from 'App/helpers/delivery/deliveries';
import type {DraftPatch} from 'App/store/draft';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {omit} from 'es-toolkit/object/omit';
import {selectHasAddressFailed} from './addressDelivery';
import type {OrderChoices} from './choices';
import {
  deliveryTypesSelector,
  selectDeliveryTypeById,
  selectDeliveryTypesRequest,
} from './deliveryChoices';
import {getDeliveryTypeId, orderSelector} from './draft';
import {selectIsSessionLost, WITHOUT_DELIVERY} from './draftUpdate';
import {DISTRICT_FIELDS} from './organizers';
import {selectAreServicesSettled} from './shipments';

const {deliveryCategories, deliveryTypes, deliveryType, deliveryClass, deliveryCodes} = Constants;

type DeliveryChoice = {
  service: DeliveryService;
  pointId?: number;
  address?: UserDeliveryAddress;
  /** Address as plain text, for a manager who arranges the delivery where no service delivers. */
  addressManager?: string;
};

/**
 * Whether the order needs no address, because the user collects it or a manager arranges the
 * delivery.
 */
const isWithoutAddress = ({service: {id, type, code}, pointId}: DeliveryChoice) =>
  pointId !== undefined ||
  id === deliveryTypes.manager ||
  isAnotherCompanyDelivery(code) ||
  type === deliveryType.car ||
  (type === deliveryClass.pickup && code !== deliveryCodes.internationalRussianPost);

const ADDRESS = ['userDeliveryAddress', 'international_form', 'kladr_full_address'] as const;

/**
 * Returns a patch that replaces the order's delivery. Pass it to `updateOrderData` or
 * `acceptNewAddress`.
 */
export const getDeliveryPatch = (
  state: RootState,
  choice: DeliveryChoice,
): DraftPatch<OrderChoices> => {
  const {service, pointId, address, addressManager} = choice;
  const {userDeliveryAddress: draftAddress} = orderSelector(state);
  const keepsAddress = !isWithoutAddress(choice);
  const patch: DraftPatch<OrderChoices> = {
    // Clear the old delivery, but keep the address if the new delivery needs one.
    ...(keepsAddress ? omit(WITHOUT_DELIVERY, ADDRESS) : WITHOUT_DELIVERY),
    deliveryTypeId: service.id,
    pickup_point_id: pointId,
    addressManager,
  };
  if (address) {
    patch.international_form = null;
    patch.userDeliveryAddress = {...address, kladr_full_address: getAddressText(address) || null};
  } else if (keepsAddress && draftAddress?.jp_delivery_address_id) {
    // Keep the address, but remove the organiser's district, because the organiser no longer
    // delivers this order.
    patch.userDeliveryAddress = omit(draftAddress, DISTRICT_FIELDS);
  }
  return patch;
};

/**
 * Whether the delivery data for the current city, address, items and day is loaded. Also true if
 * only the extra services failed to load, because the order can go without them.
 */
export const selectIsDeliveryLoaded = (state: RootState) => {
  const {deliveryTypes, addressDelivery} = state.order;
  return (
    deliveryTypes.loadedKey === selectDeliveryTypesRequest(state).queryKey &&
    deliveryTypes.pendingKey === undefined &&
    addressDelivery.pendingKey === undefined &&
    !selectHasAddressFailed(state) &&
    selectAreServicesSettled(state) &&
    !state.location.fetching
  );
};

/**
 * Whether the order can't be placed yet, because its current delivery dates and costs aren't
 * loaded. Always false for delivery through an organiser, which has no `deliveryTypeId`.
 */
export const selectIsDeliveryPending = (state: RootState) =>
  getDeliveryTypeId(state) !== undefined && !selectIsDeliveryLoaded(state);

const selectIsOnlyManager = (state: RootState) => {
  const [first, ...others] = deliveryTypesSelector(state) ?? [];
  return first?.id === deliveryCategories.manager && !others.length;
};

/**
 * Whether the app should select the manager, because no other delivery is available. False after a
 * lost session, because the user's own choice is hidden then.
 */
export const selectShouldSelectManager = (state: RootState) =>
  !selectIsSessionLost(state) &&
  selectIsDeliveryLoaded(state) &&
  selectIsOnlyManager(state) &&
  getDeliveryTypeId(state) !== deliveryTypes.manager;

const isOpen = (point?: PickupPoint) => !!point && !point.is_disabled;

/** Whether the service, or its whole category, is no longer available. */
const selectIsClosed = (state: RootState, service: DeliveryService, deliveryTypeId: number) => {
  const category = deliveryTypesSelector(state)?.find(
    candidate => isDeliveryChecked(deliveryTypeId, candidate).isChecked,
  );
  return !!service.is_disabled || service.can_delivery === false || category?.is_enabled === false;
};

const isPointGone = (service: DeliveryService, pointId?: number) =>
  pointId !== undefined &&
  getPoints(service).length > 0 &&
  !isOpen(getPickUpPoint(service, pointId));

/**
 * Whether the chosen delivery is no longer available, for example in this city or for these items.
 * The choice may come from the last order.
 */
export const selectIsDeliveryUnavailable = (state: RootState) => {
  const {deliveryTypeId, isDeliveryProposed, pickup_point_id, userDeliveryAddress} =
    orderSelector(state);
  if (deliveryTypeId === undefined || !selectIsDeliveryLoaded(state)) {
    return false;
  }
  const service = selectDeliveryTypeById(state);
  const {settlement, settlement_id = settlement?.id} = userDeliveryAddress ?? {};
  const isInOtherCity = !!settlement_id && settlement_id !== getSelectedCityId(state);
  if (!service || isInOtherCity || isPointGone(service, pickup_point_id)) {
    return true;
  }
  if (selectIsOnlyManager(state)) {
    // Keep the choice, because the app would select the manager again immediately.
    return false;
  }
  // If the app has selected the manager (`isDeliveryProposed`), treat this choice as unavailable,
  // because there are other deliveries now.
  return !!isDeliveryProposed || selectIsClosed(state, service, deliveryTypeId);
};
