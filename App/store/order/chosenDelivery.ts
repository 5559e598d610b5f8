// What choosing a delivery changes in the order. Outside the slice, so that it loads only with what needs it.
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
  /** Where the courier goes. */
  address?: UserDeliveryAddress;
  /** The address as text, where no service delivers and a manager arranges it. */
  addressManager?: string;
};

/** The buyer collects the order himself, or tells a manager where it goes: the draft needs no address. */
const isWithoutAddress = ({service: {id, type, code}, pointId}: DeliveryChoice) =>
  pointId !== undefined ||
  id === deliveryTypes.manager ||
  isAnotherCompanyDelivery(code) ||
  type === deliveryType.car ||
  (type === deliveryClass.pickup && code !== deliveryCodes.internationalRussianPost);

const ADDRESS = ['userDeliveryAddress', 'international_form', 'kladr_full_address'] as const;

/** For `updateOrderData`, or `acceptNewDeliveryTypes`: the draft with this delivery in place of any other. */
export const getDeliveryPatch = (
  state: RootState,
  choice: DeliveryChoice,
): DraftPatch<OrderChoices> => {
  const {service, pointId, address, addressManager} = choice;
  const {userDeliveryAddress: held} = orderSelector(state);
  return {
    ...(held?.jp_delivery_address_id && {userDeliveryAddress: omit(held, DISTRICT_FIELDS)}),
    ...(isWithoutAddress(choice) ? WITHOUT_DELIVERY : omit(WITHOUT_DELIVERY, ADDRESS)),
    ...(address && {
      international_form: null,
      userDeliveryAddress: {...address, kladr_full_address: getAddressText(address) || null},
    }),
    deliveryTypeId: service.id,
    pickup_point_id: pointId,
    addressManager,
  };
};

/** Whether all is known of what comes to the chosen city and address, with these goods and on this day. */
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

/** No order is placed while its dates or cost may have changed. An organiser's delivery isn't waited for. */
export const selectIsDeliveryPending = (state: RootState) =>
  getDeliveryTypeId(state) !== undefined && !selectIsDeliveryLoaded(state);

const selectIsOnlyManager = (state: RootState) => {
  const [first, ...others] = deliveryTypesSelector(state) ?? [];
  return first?.id === deliveryCategories.manager && !others.length;
};

/** Where only a manager can deliver, the app chooses him, unless a lost session hides the buyer's own choice. */
export const selectIsManagerWanted = (state: RootState) =>
  !selectIsSessionLost(state) &&
  selectIsDeliveryLoaded(state) &&
  selectIsOnlyManager(state) &&
  getDeliveryTypeId(state) !== deliveryTypes.manager;

const isOpen = (point?: PickupPoint) => !!point && !point.is_disabled;

const isPointGone = (service: DeliveryService, pointId?: number) =>
  pointId !== undefined &&
  getPoints(service).length > 0 &&
  !isOpen(getPickUpPoint(service, pointId));

/** Whether the delivery chosen before, or for the last order, isn't offered here, for these goods or any more. */
export const selectIsDeliveryUnavailable = (state: RootState) => {
  const {deliveryTypeId, isDeliveryProposed, pickup_point_id, userDeliveryAddress} =
    orderSelector(state);
  if (deliveryTypeId === undefined || !selectIsDeliveryLoaded(state)) {
    return false;
  }
  const service = selectDeliveryTypeById(state);
  const category = deliveryTypesSelector(state)?.find(
    known => isDeliveryChecked(deliveryTypeId, known).isChecked,
  );
  const {settlement, settlement_id = settlement?.id} = userDeliveryAddress ?? {};
  const isClosed =
    !!service?.is_disabled || service?.can_delivery === false || category?.is_enabled === false;
  return (
    !service ||
    // Where only a manager can deliver, he would be chosen again at once.
    ((!!isDeliveryProposed || isClosed) && !selectIsOnlyManager(state)) ||
    isPointGone(service, pickup_point_id) ||
    (!!settlement_id && settlement_id !== getSelectedCityId(state))
  );
};
