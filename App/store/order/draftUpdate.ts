import {createActions} from 'App/store/actions';
import type {DraftPatch} from 'App/store/draft';
import type {RootState} from 'App/store/rootReducer';
import type {OrderChoices} from './choices';

/** Outside `draft.ts`, which the start doesn't load: the start's own workers change the draft by these actions. */
export const draftUpdateActions = createActions({
  updateOrderData: (order: DraftPatch<OrderChoices>) => ({order}),
  /** For what a server says of the order: the draft takes it only while it still has the values of `seen`. */
  proposeOrderData: (order: DraftPatch<OrderChoices>, seen: Partial<OrderChoices> = {}) => ({
    order,
    seen,
  }),
});

/** Takes the order back from an organiser of joint purchases. */
export const WITHOUT_ORGANIZER = {
  jp_purchase_id: null,
  jp_delivery_pickup_id: null,
  jp_delivery_address_id: null,
  jp_delivery_pickup_address: null,
} as const satisfies DraftPatch<OrderChoices>;

/** The choices that hold whatever the delivery is, or that `changeOrder` takes back where they don't fit. */
type OutlivesDelivery = keyof Pick<
  OrderChoices,
  | 'contact_name'
  | 'contact_phone'
  | 'contact_email'
  | 'latin_name'
  | 'person_type'
  | 'legalEntity'
  | 'isCounterpartyChosen'
  | 'settlement_id'
  | 'delivery_kladr_id'
  | 'notify_before'
  | 'shipments'
  | 'isRemoteOrder'
  | 'check_ready'
  | 'paymentTypeId'
  | 'postPaymentId'
  | 'card_data'
  | 'need_save_card'
  | 'isSpendingBonuses'
  | 'promo_code'
  | 'comment'
  | 'agreements'
  | 'pin_code'
  | 're_ordering_id'
  | 'jp_requests'
>;

/**
 * Takes the whole choice of a delivery back: what belongs to it doesn't fit another one. Each field of `OrderChoices`
 * stands either here or in `OutlivesDelivery`.
 */
export const WITHOUT_DELIVERY = {
  ...WITHOUT_ORGANIZER,
  deliveryTypeId: null,
  isDeliveryProposed: null,
  pickup_point_id: null,
  userDeliveryAddress: null,
  international_form: null,
  kladr_full_address: null,
  dadata_info: null,
  addressManager: null,
} as const satisfies Record<Exclude<keyof OrderChoices, OutlivesDelivery>, null>;

/** A guest has the checkout open, and his order isn't placed yet. */
export const selectIsGuestOrdering = ({order}: Partial<RootState>) =>
  !!order?.isOfGuest && !order.placedOrder;

/** Its buyer has lost his session, and nobody has signed in since. */
export const selectIsSessionLost = ({order}: Partial<RootState>) =>
  order?.lostSessionUserId !== undefined;
