import {createActions} from 'App/store/actions';
import type {DraftPatch} from 'App/store/draft';
import type {RootState} from 'App/store/rootReducer';
import type {OrderChoices} from './choices';

/** Kept out of `draft.ts`, because startup sagas need these actions before that module loads. */
export const draftUpdateActions = createActions({
  updateOrderData: (order: DraftPatch<OrderChoices>) => ({order}),
  /**
   * Updates the draft with values that the user hasn't chosen, for example from a server response.
   * Ignored if the draft no longer has the values in `seen`.
   */
  proposeOrderData: (order: DraftPatch<OrderChoices>, seen: Partial<OrderChoices> = {}) => ({
    order,
    seen,
  }),
});

/** Patch that clears the delivery through an organiser of a joint purchase. */
export const WITHOUT_ORGANIZER = {
  jp_purchase_id: null,
  jp_delivery_pickup_id: null,
  jp_delivery_address_id: null,
  jp_delivery_pickup_address: null,
} as const satisfies DraftPatch<OrderChoices>;

/**
 * Choices that stay when the chosen delivery is cleared. `changeOrder` clears some of them if they
 * no longer fit.
 */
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
 * Patch that clears the chosen delivery and everything that belongs to it. Each field of
 * `OrderChoices` must be listed either here or in `OutlivesDelivery`.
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

/**
 * Whether a guest has the checkout open and the order isn't placed yet. Stays true if they sign in
 * there.
 */
export const selectIsGuestOrdering = ({order}: Partial<RootState>) =>
  !!order?.isGuestCheckout && !order.placedOrder;

/**
 * Whether the user who started the order has lost their session, and nobody has signed in since.
 */
export const selectIsSessionLost = ({order}: Partial<RootState>) =>
  order?.lostSessionUserId !== undefined;
