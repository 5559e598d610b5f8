// What the choice of a delivery makes of the order. It stands apart from its slice, which comes with the start.
import type {DeliveryService, PickupPoint, UserDeliveryAddress} from 'App/api/records/delivery';
import type {OrderDraft} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {getAddressText} from 'App/helpers/delivery/addresses';
import {getPickUpPoint, getPoints, isDeliveryChecked} from 'App/helpers/delivery/deliveries';
import type {DraftPatch} from 'App/store/draft';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {selectUser} from 'App/store/user';
import {omit} from 'es-toolkit/object/omit';
import {selectHasAddressFailed} from './addressDelivery';
import {
  deliveryTypesSelector,
  selectDeliveryTypeById,
  selectDeliveryTypesRequest,
} from './deliveryChoices';
import {orderSelector} from './draft';
import {WITHOUT_DELIVERY} from './draftUpdate';

const {deliveryTypes, deliveryType, deliveryClass, deliveryCodes, orderTypes} = Constants;

type DeliveryChoice = {
  service: DeliveryService;
  pointId?: number;
  /** Where the courier goes. */
  address?: UserDeliveryAddress;
  /** Where nobody delivers by himself, and a manager arranges it. */
  addressManager?: string;
};

/** The buyer goes there himself, or a manager arranges it: an address has no meaning. */
const isWithoutAddress = ({id, type, code}: DeliveryService) =>
  id === deliveryTypes.manager ||
  type === deliveryType.car ||
  (type === deliveryClass.pickup && code !== deliveryCodes.internationalRussianPost);

const ADDRESS = ['userDeliveryAddress', 'international_form', 'kladr_full_address'] as const;

const choosePayment = (
  {id, paymentTypes, payment_type_id_default}: DeliveryService,
  {paymentTypeId, postPaymentId}: OrderDraft,
  isNewAddress: boolean,
) => {
  if (id === deliveryTypes.manager) {
    return {
      paymentTypeId: payment_type_id_default || paymentTypes?.[0]?.id,
      postPaymentId: undefined,
    };
  }
  const isOffered = !isNewAddress && paymentTypes?.some(type => type.id === paymentTypeId);
  return isOffered
    ? {paymentTypeId, postPaymentId}
    : {paymentTypeId: undefined, postPaymentId: undefined};
};

/**
 * For `updateOrderData`, or `acceptNewDeliveryTypes`: the draft with this delivery. All that depends on it
 * follows; of the days and hours, those that the new service has too are kept.
 */
export const getChosenDelivery = (
  state: RootState,
  {service, pointId, address, addressManager}: DeliveryChoice,
): DraftPatch<OrderDraft> => {
  const order = orderSelector(state);
  const isSameService = order.deliveryTypeId === service.id;
  const byUser = selectUser(state) ? orderTypes.user : orderTypes.guest;
  return {
    ...(isWithoutAddress(service) ? WITHOUT_DELIVERY : omit(WITHOUT_DELIVERY, ADDRESS)),
    ...(address && {
      userDeliveryAddress: {...address, kladr_full_address: getAddressText(address) || null},
    }),
    deliveryTypeId: service.id,
    pickup_point_id: pointId,
    addressManager,
    type: order.type === orderTypes.jpOrder ? order.type : byUser,
    delivery_dates: isSameService
      ? order.delivery_dates
      : order.delivery_dates?.map(({dates, times}) => ({dates, times})),
    ...choosePayment(service, order, !!address),
  };
};

/** Whether all is known of what comes to the chosen city and address. */
export const selectIsDeliveryKnown = (state: RootState) => {
  const {deliveryTypes, addressDelivery} = state.order;
  return (
    deliveryTypes.answered === selectDeliveryTypesRequest(state).question &&
    addressDelivery.asked === undefined &&
    !selectHasAddressFailed(state) &&
    !state.location.fetching
  );
};

const isOpen = (point?: PickupPoint) => !!point && !point.is_disabled;

const isPointGone = (service: DeliveryService, pointId?: number) =>
  pointId !== undefined &&
  getPoints(service).length > 0 &&
  !isOpen(getPickUpPoint(service, pointId));

/** What was chosen before, or for the last order, may not come here, not with these goods, or not any more. */
export const selectIsChoiceGone = (state: RootState) => {
  const {deliveryTypeId, pickup_point_id, userDeliveryAddress} = orderSelector(state);
  if (deliveryTypeId === undefined || !selectIsDeliveryKnown(state)) {
    return false;
  }
  const service = selectDeliveryTypeById(state);
  const category = deliveryTypesSelector(state)?.find(
    known => isDeliveryChecked(deliveryTypeId, known).isChecked,
  );
  const {settlement, settlement_id = settlement?.id} = userDeliveryAddress ?? {};
  return (
    !service ||
    !!service.is_disabled ||
    service.can_delivery === false ||
    category?.is_enabled === false ||
    isPointGone(service, pickup_point_id) ||
    (!!settlement_id && settlement_id !== getSelectedCityId(state))
  );
};
