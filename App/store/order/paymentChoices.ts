// Payment methods, cards and bonuses to choose from. Kept out of the slice, so that this module
// loads only with the code that uses it.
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

/** Everything that the payment methods depend on, except for the sum. */
const selectQueryWithoutSum = createSelector(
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
    // Compare with null, because free delivery has a known price, too: 0.
    costIsUnknown: service?.cost == null ? 1 : 0,
    companies: getShipmentCompanies(service?.shipment_types),
    tariffIds: service?.tariff_ids?.[delivery_dates?.length === 1 ? 'unified' : 'separated'],
  }),
);

/**
 * Scope of the payment methods. It doesn't include the sum, so that they stay visible while they
 * reload for a new sum.
 */
const selectPaymentScope = createSelector(
  selectDeliveryScope,
  selectQueryWithoutSum,
  (scope, query) => toScopedKey(scope, query).queryKey,
);

/** Request for the payment methods. Undefined until the sum is loaded. */
export const selectDeliveryPaymentsRequest = createSelector(
  selectPaymentScope,
  selectQueryWithoutSum,
  selectOrderSum,
  (scope, queryWithoutSum, orderSum) => {
    const query = {...queryWithoutSum, orderSum};
    return orderSum === undefined ? undefined : {...toScopedKey(scope, query), query};
  },
);

/**
 * Payment methods for the chosen delivery. The old ones are returned while they reload for a new
 * sum.
 */
export const selectPaymentOffer = (state: RootState): PaymentOffer | undefined => {
  const {scope, data} = state.order.paymentTypes;
  return scope === selectPaymentScope(state) ? data : undefined;
};

/**
 * The chosen payment method, if it is available. If a manager arranges the delivery, the default
 * method is used. Empty for delivery through an organiser, who collects the money.
 */
export const selectPayment = createSelector(
  orderSelector,
  selectDeliveryTypeById,
  selectPaymentOffer,
  (order, service, offer) => {
    const {paymentTypeId, postPaymentId, person_type = 0} = order;
    if (service?.id === Constants.deliveryTypes.manager) {
      // Use the default payment method, because the manager also arranges the payment.
      const {payment_type_id_default, paymentTypes} = service;
      return {paymentTypeId: payment_type_id_default || paymentTypes?.[0]?.id};
    }
    // Until the payment methods are loaded, use the delivery service's own list. It shows whether
    // this person type can use the chosen method.
    const types: Maybe<PaymentType[]> = offer?.types ?? service?.paymentTypes;
    const chosen = types?.find(({id}) => id === paymentTypeId);
    const isExcluded = !!chosen?.excluded_person_types?.includes(person_type);
    const isAvailable = (!offer || !!chosen) && !isExcluded;
    if (!isAvailable || order.jp_purchase_id) {
      return {};
    }
    const isPostPaymentAvailable = !offer || chosen?.postPaymentId === postPaymentId;
    return {
      paymentTypeId,
      postPaymentId: isPostPaymentAvailable ? postPaymentId : undefined,
      badge_info: chosen?.badge,
    };
  },
);
export const getPaymentTypeId = (state: RootState) => selectPayment(state).paymentTypeId;

/** Details of the chosen payment method. Undefined until they are loaded. */
export const selectPaymentById = (state: RootState): PaymentType | undefined => {
  const chosen = getPaymentTypeId(state);
  return selectPaymentOffer(state)?.types.find(({id}) => id === chosen);
};

export const selectPaymentCardsRequest = createSelector(
  selectDeliveryScope,
  orderSelector,
  (scope, {deliveryTypeId, pickup_point_id: pickupPointId}) =>
    toRequest(scope, {deliveryTypeId, pickupPointId}),
);

/**
 * Returns the patch for choosing a card. Pass null for a new card, which is saved unless the user
 * declines.
 */
export const getCardPatch = (card: SavedCard | null) => ({
  card_data: card,
  need_save_card: card ? null : true,
});

/**
 * The saved card to pay with: the chosen one, or else the first available one. Undefined for a new
 * card.
 */
export const selectCard = (state: RootState): SavedCard | undefined => {
  const {card_data: chosen, need_save_card} = orderSelector(state);
  const {loadedKey, data} = state.order.paymentCards;
  // `getCardPatch` sets this field only for a new card.
  const isNewCard = need_save_card !== undefined;
  if (isNewCard) {
    return undefined;
  }
  if (!data || loadedKey !== selectPaymentCardsRequest(state).queryKey) {
    // Keep the chosen card until the cards for this order are loaded.
    return chosen;
  }
  return data.find(({card}) => card === chosen?.card) ?? data[0];
};

/**
 * Request for the bonuses. Undefined without a payment method or a sum. Also undefined when an
 * organiser orders for participants, because the server calculates bonuses from the organiser's own
 * cart.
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

/**
 * Bonuses that the order earns ("+20") or that are spent on it ("-500"). Undefined with a promo
 * code, because they can't be used together.
 */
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
