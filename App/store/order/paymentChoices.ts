// What a buyer chooses from when he pays. It stands apart from its slice, which comes with the start.
import type {BonusOffer, PaymentType, SavedCard} from 'App/api/records/payment';
import {getShipmentCompanies} from 'App/helpers/delivery/deliveries';
import {type Maybe, toList} from 'App/helpers/server/answers';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveryTypeById} from './deliveryChoices';
import {shipmentServiceSelector} from './deliveryCosts';
import {selectDeliveryScope} from './deliveryScope';
import {getPaymentTypeId, orderSelector} from './draft';
import type {PaymentOffer} from './paymentTypes';
import {selectOrderSum} from './totals';

/** All that the ways to pay depend on but the sum. */
const selectDelivery = createSelector(
  getSelectedCityId,
  orderSelector,
  selectDeliveryTypeById,
  shipmentServiceSelector,
  (settlementId, order, service, shipmentServices) => ({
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
    // A free delivery has a cost.
    costIsUnknown: service?.cost == null ? 1 : 0,
    companies: getShipmentCompanies(service?.shipment_types),
    tariffIds: service?.tariff_ids?.[order.delivery_dates?.length === 1 ? 'unified' : 'separated'],
  }),
);

const selectPaymentScope = createSelector(
  selectDeliveryScope,
  selectDelivery,
  (scope, delivery) => `${scope}${JSON.stringify(delivery)}/`,
);

/** What the ways to pay are asked with; absent until the sum is known. */
export const selectDeliveryPaymentsRequest = createSelector(
  selectPaymentScope,
  selectDelivery,
  selectOrderSum,
  (scope, delivery, orderSum) =>
    orderSum === undefined
      ? undefined
      : {question: `${scope}${orderSum}`, query: {...delivery, orderSum}},
);

/** Those for the chosen delivery stay while they are asked for anew with another sum. */
export const selectPaymentOffer = (state: RootState): PaymentOffer | undefined => {
  const {answered, data} = state.order.paymentTypes;
  return answered?.startsWith(selectPaymentScope(state)) ? data : undefined;
};

/** The way to pay that the buyer has chosen, as long as it is offered. */
export const selectPaymentById = (state: RootState): PaymentType | undefined => {
  const chosen = getPaymentTypeId(state);
  return selectPaymentOffer(state)?.types.find(({id}) => id === chosen);
};

/** The saved cards that can pay for the chosen delivery. */
export const selectPaymentCardsRequest = createSelector(
  selectDeliveryScope,
  orderSelector,
  (scope, {deliveryTypeId, pickup_point_id: pickupPointId}) => ({
    question: scope + JSON.stringify([deliveryTypeId, pickupPointId]),
    deliveryTypeId,
    pickupPointId,
    isForOrder: true,
  }),
);

/** The card that the buyer chooses; null for a new one, which is saved unless he says no. */
export const getCardChoice = (card: SavedCard | null) => ({
  card_data: card,
  need_save_card: card ? null : true,
});

/**
 * What the bonuses are asked with; absent without a way to pay and a sum. The server reckons with the buyer's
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
      : {question: scope + JSON.stringify([paymentTypeId, sum]), paymentTypeId},
);
export const selectBonus = (state: RootState): BonusOffer | undefined => {
  const {answered, data} = state.order.bonus;
  return answered !== undefined && answered === selectBonusRequest(state)?.question
    ? data
    : undefined;
};

/** The draft's `bonus`: what the order earns, or what is spent on it. */
export const getBonusChoice = (offer: Maybe<BonusOffer>, isWrittenOff: boolean) => {
  const {receive, writeOff} = offer ?? {};
  if (isWrittenOff && writeOff?.value && !writeOff.isDisabled) {
    return `-${writeOff.value}`;
  }
  return receive?.value ? `+${receive.value}` : null;
};
export const selectIsWritingOff = (state: RootState) =>
  !!orderSelector(state).bonus?.startsWith('-');
