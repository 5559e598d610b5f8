// What a buyer chooses from when he pays. Outside the slice, so that it loads only with what needs it.
import type {BonusOffer, PaymentType, SavedCard} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {getShipmentCompanies} from 'App/helpers/delivery/deliveries';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveryTypeById} from './deliveryChoices';
import {selectDeliveryScope, toRequest, toScopedKey} from './deliveryScope';
import {orderSelector} from './draft';
import type {PaymentOffer} from './paymentTypes';
import {selectDeliveryPlan, shipmentServiceSelector} from './shipments';
import {selectOrderSum} from './totals';

/** All that the ways to pay depend on, except the sum. */
const selectDelivery = createSelector(
  getSelectedCityId,
  orderSelector,
  selectDeliveryTypeById,
  selectDeliveryPlan,
  shipmentServiceSelector,
  (settlementId, order, service, {delivery_dates}, shipmentServices) => ({
    settlementId,
    userType: order.person_type,
    isJpOrder: order.jp_requests ? 1 : 0,
    serviceIds: shipmentServices
      .flatMap(({items}) => toList(items))
      .map(({id}) => id)
      .join(','),
    pickupPointId: order.pickup_point_id,
    company: service?.code,
    type: service?.type,
    // A free delivery has a known cost: 0.
    costIsUnknown: service?.cost == null ? 1 : 0,
    companies: getShipmentCompanies(service?.shipment_types),
    tariffIds: service?.tariff_ids?.[delivery_dates?.length === 1 ? 'unified' : 'separated'],
  }),
);

/** The ways to pay belong to one way of delivery: when only the sum changes, the known ones stay. */
const selectPaymentScope = createSelector(
  selectDeliveryScope,
  selectDelivery,
  (scope, delivery) => toScopedKey(scope, delivery).queryKey,
);

/** The request for the ways to pay; absent until the sum is known. */
export const selectDeliveryPaymentsRequest = createSelector(
  selectPaymentScope,
  selectDelivery,
  selectOrderSum,
  (scope, delivery, orderSum) => {
    const query = {...delivery, orderSum};
    return orderSum === undefined ? undefined : {...toScopedKey(scope, query), query};
  },
);

/** The ways to pay for the chosen delivery. They stay while they are asked for anew with another sum. */
export const selectPaymentOffer = (state: RootState): PaymentOffer | undefined => {
  const {scope, data} = state.order.paymentTypes;
  return scope === selectPaymentScope(state) ? data : undefined;
};

/** How the order is paid: as the buyer has chosen, wherever that is offered. */
export const selectPayment = createSelector(
  orderSelector,
  selectDeliveryTypeById,
  selectPaymentOffer,
  (order, service, offer) => {
    const {paymentTypeId, postPaymentId, person_type = 0} = order;
    if (service?.id === Constants.deliveryTypes.manager) {
      // He arranges the payment, too.
      const {payment_type_id_default, paymentTypes} = service;
      return {paymentTypeId: payment_type_id_default || paymentTypes?.[0]?.id};
    }
    // Until the ways to pay are known, the delivery service's own list says who may not use each of them.
    const types: Maybe<PaymentType[]> = offer?.types ?? service?.paymentTypes;
    const chosen = types?.find(({id}) => id === paymentTypeId);
    const isExcluded = !!chosen?.excluded_person_types?.includes(person_type);
    const isOffered = (!offer || !!chosen) && !isExcluded;
    const isLaterOffered = !offer || chosen?.postPaymentId === postPaymentId;
    return isOffered && !order.jp_purchase_id
      ? {
          paymentTypeId,
          postPaymentId: isLaterOffered ? postPaymentId : undefined,
          badge_info: chosen?.badge,
        }
      : {};
  },
);
export const getPaymentTypeId = (state: RootState) => selectPayment(state).paymentTypeId;

/** All that is known of the chosen way to pay. */
export const selectPaymentById = (state: RootState): PaymentType | undefined => {
  const chosen = getPaymentTypeId(state);
  return selectPaymentOffer(state)?.types.find(({id}) => id === chosen);
};

/** The saved cards that can pay for the chosen delivery. */
export const selectPaymentCardsRequest = createSelector(
  selectDeliveryScope,
  orderSelector,
  (scope, {deliveryTypeId, pickup_point_id: pickupPointId}) =>
    toRequest(scope, {deliveryTypeId, pickupPointId}),
);

/** The card that the buyer chooses; null for a new one, which is saved unless he says no. */
export const getCardPatch = (card: SavedCard | null) => ({
  card_data: card,
  need_save_card: card ? null : true,
});

/** The card that pays: the chosen one, or else the first that can. Absent for a new one. */
export const selectCard = (state: RootState): SavedCard | undefined => {
  const {card_data: chosen, need_save_card} = orderSelector(state);
  const {loadedKey, data} = state.order.paymentCards;
  if (need_save_card !== undefined) {
    return undefined;
  }
  return data && loadedKey === selectPaymentCardsRequest(state).queryKey
    ? (data.find(({card}) => card === chosen?.card) ?? data[0])
    : chosen;
};

/**
 * The request for the bonuses; absent without a way to pay or a sum. The server counts them by the buyer's own
 * cart, so there are none for what an organiser orders for the participants of his purchase.
 */
export const selectBonusRequest = createSelector(
  selectDeliveryScope,
  getPaymentTypeId,
  selectOrderSum,
  (state: RootState) => !!orderSelector(state).jp_requests,
  (scope, paymentTypeId, sum, isForParticipants) =>
    paymentTypeId === undefined || sum === undefined || isForParticipants
      ? undefined
      : toRequest(scope, {paymentTypeId}, sum),
);
export const selectBonus = (state: RootState): BonusOffer | undefined => {
  const {loadedKey, data} = state.order.bonus;
  return loadedKey !== undefined && loadedKey === selectBonusRequest(state)?.queryKey
    ? data
    : undefined;
};

/** "+20" that the order earns, or "-500" that is spent on it. A promo code takes the place of both. */
export const selectBonusChoice = (state: RootState): string | undefined => {
  const {receive, writeOff} = selectBonus(state) ?? {};
  const {promo_code, isSpendingBonuses} = orderSelector(state);
  if (promo_code) {
    return undefined;
  }
  if (isSpendingBonuses && writeOff?.value && !writeOff.isDisabled) {
    return `-${writeOff.value}`;
  }
  return receive?.value ? `+${receive.value}` : undefined;
};
