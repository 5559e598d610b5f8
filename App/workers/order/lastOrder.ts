import type {LastOrderData} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import type {DraftPatch} from 'App/store/draft';
import type {OrderChoices} from 'App/store/order/choices';
import {omitBy} from 'es-toolkit/object/omitBy';

const {deliveryTypes, homeDeliveries, russianPostForeign, paymentTypes} = Constants;

const includes = (values: readonly unknown[], value: unknown) => values.includes(value);

/** State of the checkout before the last order's choices are copied into it. */
type Checkout = {
  settlementId?: number;
  draft?: OrderChoices;
  /** Set if only the user's data is refetched, so that the choices stay as they are. */
  isRefresh?: boolean;
  /**
   * Set if no order was placed since the last sign-out. The last order's home address isn't copied
   * then.
   */
  shouldResetOrder: boolean;
  hasCounterparty: boolean;
};

const isComplete = (address: LastOrderData['delivery']) =>
  !!(address?.flat_num || address?.is_private_house);

/** Whether the last order's delivery, payment method and legal entity can be copied. */
const canCopyChoices = (
  {delivery_type_id: type, settlement_id}: LastOrderData,
  {settlementId, draft = {}, isRefresh, shouldResetOrder}: Checkout,
) => {
  const isSameCity = settlementId === (settlement_id ?? 0);
  const hasStartedOrder = !!draft.deliveryTypeId || !!draft.jp_purchase_id;
  if (isRefresh || !isSameCity || hasStartedOrder) {
    return false;
  }
  // After a sign-out, don't copy a home address until the user has placed an order.
  const isHomeAfterSignOut = shouldResetOrder && includes(homeDeliveries, type);
  const isPostAbroad = includes(russianPostForeign, type);
  return !isHomeAfterSignOut && !isPostAbroad;
};

/** Returns the choices to copy from the last order. Null clears a choice. */
export const getLastOrderPatch = (
  last: LastOrderData,
  checkout: Checkout,
): DraftPatch<OrderChoices> => {
  const {draft = {}, hasCounterparty} = checkout;
  // Don't overwrite what the user has already chosen. Also omits undefined fields.
  const omitChosen = (order: DraftPatch<OrderChoices>) =>
    omitBy(order, (value, name) => value === undefined || draft[name] !== undefined);
  const {delivery_type_id: type, notify_before, delivery} = last;
  if (!canCopyChoices(last, checkout)) {
    // Copy nothing but the time of the courier's call.
    return omitChosen({notify_before});
  }
  const isHome = includes(homeDeliveries, type);
  // Don't copy a manager's delivery, which is arranged individually, or an address that lacks the
  // flat number. A private house needs none.
  const isManager = type === deliveryTypes.manager;
  const canCopyDelivery = !isManager && (!isHome || isComplete(delivery));
  const isKnownPayment = includes(Object.values(paymentTypes), last.payment_type_id);
  return omitChosen({
    legalEntity: hasCounterparty ? undefined : last.legal_entity,
    deliveryTypeId: canCopyDelivery ? type : null,
    paymentTypeId: isKnownPayment ? last.payment_type_id : null,
    pickup_point_id: isManager ? null : last.pickup_point_id,
    notify_before,
    userDeliveryAddress: isHome && canCopyDelivery ? delivery : undefined,
  });
};
