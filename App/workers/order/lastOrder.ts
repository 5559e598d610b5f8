import type {LastOrderData} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import type {DraftPatch} from 'App/store/draft';
import type {OrderChoices} from 'App/store/order/choices';
import {omitBy} from 'es-toolkit/object/omitBy';

const {deliveryTypes, homeDeliveries, russianPostForeign, paymentTypes} = Constants;

const includes = (values: readonly unknown[], value: unknown) => values.includes(value);

/** What is known of the checkout that the last order is to fill in. */
type Checkout = {
  settlementId?: number;
  draft?: OrderChoices;
  /** Only the user is read anew, so the choices stay as they are. */
  isRefresh?: boolean;
  /** No order was placed since the last sign-out: who asks for the address anew gets no old one. */
  shouldResetOrder: boolean;
  hasCounterparty: boolean;
};

const isComplete = (address: LastOrderData['delivery']) =>
  !!(address?.flat_num || address?.is_private_house);

/** The part of a new order that is as it was in the last one; null takes a choice back. */
export const getLastOrderPatch = (
  last: LastOrderData,
  {settlementId, draft = {}, isRefresh, shouldResetOrder, hasCounterparty}: Checkout,
): DraftPatch<OrderChoices> => {
  // What is chosen already holds.
  const keepChosen = (order: DraftPatch<OrderChoices>) =>
    omitBy(order, (value, name) => value === undefined || draft[name] !== undefined);
  const {delivery_type_id: type, notify_before, delivery} = last;
  const isHome = includes(homeDeliveries, type);
  const canRepeat =
    !isRefresh &&
    settlementId === (last.settlement_id ?? 0) &&
    !includes(russianPostForeign, type) &&
    !(isHome && shouldResetOrder) &&
    !draft.deliveryTypeId &&
    !draft.jp_purchase_id;
  if (!canRepeat) {
    return keepChosen({notify_before});
  }
  // A manager arranges each delivery anew, and an address without a flat isn't one.
  const isManager = type === deliveryTypes.manager;
  const isKnown = !isManager && (!isHome || isComplete(delivery));
  return keepChosen({
    ...(!hasCounterparty && {legalEntity: last.legal_entity}),
    deliveryTypeId: isKnown ? type : null,
    paymentTypeId: includes(Object.values(paymentTypes), last.payment_type_id)
      ? last.payment_type_id
      : null,
    pickup_point_id: isManager ? null : last.pickup_point_id,
    notify_before,
    ...(isHome && isKnown && {userDeliveryAddress: delivery}),
  });
};
