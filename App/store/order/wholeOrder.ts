// The order as it is shown, checked and placed. Outside the slice, so that it loads only with what needs it.
import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {getOrderType} from 'App/helpers/order/orderType';
import type {Maybe} from 'App/helpers/server/coerce';
import {transliterate} from 'App/helpers/text/transliterate';
import {isCompanyType} from 'App/helpers/user/personTypes';
import type {RootState} from 'App/store/rootReducer';
import {selectUser} from 'App/store/user';
import {omit} from 'es-toolkit/object/omit';
import {omitBy} from 'es-toolkit/object/omitBy';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {createSelector} from 'reselect';
import type {OrderChoices} from './choices';
import {selectDeliveryTypeById} from './deliveryChoices';
import {selectDeliveryCosts, totalDeliverySumSelector} from './deliveryCosts';
import {isPartnerGoods, orderSelector, selectOrderDraft} from './draft';
import {selectBonusChoice, selectCard, selectPayment} from './paymentChoices';
import {selectDeliveryPlan} from './shipments';
import {selectOrderedPurchase, selectOrderInfo, selectOrderSum} from './totals';

const {privatePerson, legalEntity} = Constants.personTypes;
const WITHOUT_CALL = 0;

/** Each service has times of its own to call before it comes; a call that isn't wanted stays off. */
const getCall = (service: Maybe<DeliveryService>, chosen?: number) => {
  const {items, default_id} = service?.notify_before ?? {};
  if (!items?.length) {
    return undefined;
  }
  return chosen === WITHOUT_CALL || items.some(({id}) => id === chosen) ? chosen : default_id;
};

/** Mail abroad is sorted by people who read no Cyrillic. */
export const getRecipient = ({contact_name, latin_name, international_form}: OrderChoices) =>
  international_form ? (latin_name ?? transliterate(contact_name)) : contact_name;

/** A joint purchase always takes a comment, from its participants and its organiser. Else only some companies write one. */
export const selectIsCommentOffered = (state: RootState) => {
  const {jp_purchase_id, jp_requests, person_type} = orderSelector(state);
  const isCompany = person_type === legalEntity.id;
  return !!(
    jp_purchase_id ||
    jp_requests ||
    (isCompany && selectUser(state)?.has_checkout_comment)
  );
};

/** Choices that the order service doesn't know: the app makes fields of the order from most of them. */
const OWN_CHOICES: Record<Exclude<keyof OrderChoices, keyof OrderRecord>, true> = {
  isRemoteOrder: true,
  shipments: true,
  isDeliveryProposed: true,
  isCounterpartyChosen: true,
  latin_name: true,
  isSpendingBonuses: true,
};

/** What the buyer has chosen, where it is offered, and what the app proposes where he has left it open. */
export const selectOrder = createSelector(
  orderSelector,
  selectDeliveryTypeById,
  selectDeliveryPlan,
  selectPayment,
  selectCard,
  selectBonusChoice,
  selectIsCommentOffered,
  isPartnerGoods,
  selectUser,
  (
    choices,
    service,
    plan,
    payment,
    card_data,
    bonus,
    isCommentOffered,
    isRemote,
    user,
  ): OrderRecord =>
    omitBy(
      {
        ...choices,
        type: getOrderType(choices, user),
        // An organiser takes requests only from private persons, even if the buyer otherwise orders for a company.
        ...(choices.jp_purchase_id &&
          isCompanyType(choices.person_type) && {person_type: privatePerson.id}),
        ...plan,
        remote_order: isRemote ? 1 : 0,
        // The chosen way to pay may not be offered now.
        paymentTypeId: undefined,
        postPaymentId: undefined,
        ...payment,
        contact_name: getRecipient(choices),
        approximate_date_text: service?.approximate_date_text,
        canDeliveryReadyItems: service?.can_delivery_ready_items,
        notify_before: getCall(service, choices.notify_before),
        card_data,
        bonus,
        comment: isCommentOffered ? choices.comment : undefined,
      },
      (value, name) => value == null || name in OWN_CHOICES,
    ),
);

/** What the pages over the check step ask for. */
const ASKED_LAST = ['pin_code', 'contact_phone', 'check_ready'] as const;

/**
 * Whether the order, apart from the fields of `ASKED_LAST`, or its sum differs from what the buyer saw when he pressed
 * the order button: a late answer may have made it out to somebody else while he typed a code.
 */
export const selectHasOrderChanged = (state: RootState) => {
  const {submitted} = state.order;
  return (
    !!submitted &&
    (submitted.sum !== selectOrderSum(state) ||
      !isEqual(omit(selectOrder(state), ASKED_LAST), omit(submitted.order, ASKED_LAST)))
  );
};

/** For a page on which the order is filled in. */
export const selectOrderForm = createSelector(selectOrderDraft, selectOrder, (draft, values) => ({
  ...draft,
  values,
}));

/** Bonuses that are spent on the order. */
const selectWriteOff = (state: RootState) =>
  Math.max(0, -Number(selectBonusChoice(state) ?? 0)) || 0;

/** What the buyer sees before he orders, and what he pays. */
export const selectOrderTotals = createSelector(
  selectOrderInfo,
  selectDeliveryCosts,
  isPartnerGoods,
  selectWriteOff,
  selectOrderedPurchase,
  (info, costs, isRemoteOrder, writeOff, purchase) => ({
    ...totalDeliverySumSelector({info, ...costs, isRemoteOrder, writeOff, purchase}),
    writeOff,
  }),
);
