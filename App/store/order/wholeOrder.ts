// The complete order, as it is shown, checked and placed. Kept out of the slice, so that this
// module loads only with the code that uses it.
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
import {selectCurrentOrderInfo, selectOrderedPurchase, selectOrderSum} from './totals';

const {privatePerson, legalEntity} = Constants.personTypes;
const WITHOUT_CALL = 0;

/**
 * Returns the id of the chosen time to call before the delivery, or the service's default if this
 * time isn't offered. Users who don't want a call never get the default.
 */
const getCallTime = (service: Maybe<DeliveryService>, chosen?: number) => {
  const {items, default_id} = service?.notify_before ?? {};
  if (!items?.length) {
    return undefined;
  }
  return chosen === WITHOUT_CALL || items.some(({id}) => id === chosen) ? chosen : default_id;
};

/**
 * Returns the recipient's name, in Latin letters for international mail, because postal workers
 * abroad can't read Cyrillic.
 */
export const getRecipient = ({contact_name, latin_name, international_form}: OrderChoices) =>
  international_form ? (latin_name ?? transliterate(contact_name)) : contact_name;

/**
 * Whether the user can add a comment. Joint purchases always allow it, other orders only for some
 * companies.
 */
export const selectIsCommentOffered = (state: RootState) => {
  const {jp_purchase_id, jp_requests, person_type} = orderSelector(state);
  const isCompany = person_type === legalEntity.id;
  return !!(
    jp_purchase_id ||
    jp_requests ||
    (isCompany && selectUser(state)?.has_checkout_comment)
  );
};

/**
 * Choices that the server doesn't accept. `selectOrder` removes them after it has derived order
 * fields from most of them.
 */
const APP_ONLY_CHOICES: Record<Exclude<keyof OrderChoices, keyof OrderRecord>, true> = {
  isRemoteOrder: true,
  shipments: true,
  isDeliveryProposed: true,
  isCounterpartyChosen: true,
  latin_name: true,
  isSpendingBonuses: true,
};

/** The complete order: the user's choices if they are available, and defaults for the rest. */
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
        // Order as a private person, even if the buyer usually orders for a company, because
        // organisers accept requests only from private persons.
        ...(choices.jp_purchase_id &&
          isCompanyType(choices.person_type) && {person_type: privatePerson.id}),
        ...plan,
        remote_order: isRemote ? 1 : 0,
        // Remove the chosen payment method, which may be unavailable. `payment` contains it if it
        // is available.
        paymentTypeId: undefined,
        postPaymentId: undefined,
        ...payment,
        contact_name: getRecipient(choices),
        approximate_date_text: service?.approximate_date_text,
        canDeliveryReadyItems: service?.can_delivery_ready_items,
        notify_before: getCallTime(service, choices.notify_before),
        card_data,
        bonus,
        comment: isCommentOffered ? choices.comment : undefined,
      },
      (value, name) => value == null || name in APP_ONLY_CHOICES,
    ),
);

/**
 * Fields that the user fills in after pressing the order button, on screens above the last checkout
 * step.
 */
const FIELDS_AFTER_PRESS = ['pin_code', 'contact_phone', 'check_ready'] as const;

/**
 * Whether the order or its sum has changed since the user pressed the order button. For example, a
 * late response may have changed the recipient while the user was typing a code. The fields in
 * `FIELDS_AFTER_PRESS` are ignored.
 */
export const selectHasOrderChanged = (state: RootState) => {
  const {submitted} = state.order;
  return (
    !!submitted &&
    (submitted.sum !== selectOrderSum(state) ||
      !isEqual(
        omit(selectOrder(state), FIELDS_AFTER_PRESS),
        omit(submitted.order, FIELDS_AFTER_PRESS),
      ))
  );
};

/** The draft with the complete order as its values, for forms that show it. */
export const selectOrderForm = createSelector(selectOrderDraft, selectOrder, (draft, values) => ({
  ...draft,
  values,
}));

/**
 * Number of bonuses that are spent on the order. `selectBonusChoice` returns spent bonuses with a
 * minus sign.
 */
const selectWriteOff = (state: RootState) =>
  Math.max(0, -Number(selectBonusChoice(state) ?? 0)) || 0;

/** Totals that the user sees before placing the order, including the amount to pay. */
export const selectOrderTotals = createSelector(
  selectCurrentOrderInfo,
  selectDeliveryCosts,
  isPartnerGoods,
  selectWriteOff,
  selectOrderedPurchase,
  (info, costs, isRemoteOrder, writeOff, purchase) => ({
    ...totalDeliverySumSelector({info, ...costs, isRemoteOrder, writeOff, purchase}),
    writeOff,
  }),
);
