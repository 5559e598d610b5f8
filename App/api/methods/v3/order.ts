/*
 * Turns checkout and order actions into REST calls: reading the cart, checking the order form and
 * promo code, placing the order, then changing its payment type or cancelling an invoice. The
 * methods keep no state of their own and return the result of the shared request helpers
 * unchanged, so error handling stays with the caller.
 */
import type {CartResponse} from 'App/api/records/cart';
import type {UserDeliveryAddress} from 'App/api/records/delivery';
import type {ListResponse} from 'App/api/records/list';
import type {OrderOrItem, OrderRecord, PlacedOrder} from 'App/api/records/order';
import type {BonusOffer} from 'App/api/records/payment';
import type {ReconciliationAct} from 'App/api/records/user';
import {del, get, path, post, put} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';

export const orderMethods = {
  /** Loads the cart and its totals for the checkout. */
  getOrderInfo: (
    isRemote?: boolean,
    withPromoCodeApplied: number | boolean = 0,
    deliveryCost?: number,
    servicesCost?: number,
  ) =>
    get<CartResponse>('/cart-item/', {
      expand: 'item,cart_summary_blocks',
      group: isRemote ? 'remote' : undefined,
      currency: 'RUB',
      with_promo_code_applied: withPromoCodeApplied,
      delivery_cost: deliveryCost,
      services_cost: servicesCost,
    }),

  getUserDeliveryAddresses: () =>
    get<ListResponse<UserDeliveryAddress>>('/user-delivery-address/', {
      expand: 'settlement',
      without_other_deliveries: 1,
      fields: AppConfig.fields.userDeliveryAddress,
    }),

  validateOrder: (order: object) => post('/order-form/', order),

  // The address query is sent only if the postal code is non-empty. With "101000" and no
  // `settlementId`, it holds `post_index: "101000"` and an empty `settlement_id`. A repeated
  // order, which has `re_ordering_id`, doesn't expand the payment type. The result is `Partial`,
  // so check its fields before use.
  createOrder: (order: OrderRecord & {settlementId?: number}) => {
    const postalCode = order.userDeliveryAddress?.postal_code;
    return post<Partial<PlacedOrder>>('/order/', order, {
      query: {
        expand: order.re_ordering_id ? undefined : 'payment_type',
        ...(postalCode && {post_index: postalCode, settlement_id: order.settlementId ?? ''}),
      },
      timeout: 20000,
    });
  },

  validatePromoCode: (form: object) => post<{promo_code?: string}>('/promo-code-form/', form),

  // Takes no code, because the path addresses the active one.
  deletePromoCode: () => del('/promo-code-form/active/'),

  getPinCode: (phone: string, paymentTypeId?: number) =>
    post('/order-pin-request/', {contact_phone: phone, payment_type_id: paymentTypeId}),

  // The body key is camelCase here, unlike `payment_type_id` in `getPinCode`.
  changePaymentType: (orderId: number, paymentTypeId: number) =>
    post(path`/order/${orderId}/change-payment-type/`, {paymentTypeId}),

  /** Cancels an invoice. */
  cancelCheck: (checkId: number) =>
    put(
      path`/check/${checkId}/`,
      {cancel: 1},
      {query: {expand: 'cancel_available,status,payment_type,items_count,confirmed_status_info'}},
    ),

  /**
   * Returns the latest successful orders. With an `orderId`, returns only this order and its items.
   */
  getOrderWithSelectedItem: (orderId?: number) =>
    get<ListResponse<OrderOrItem> & {created_at?: string}>(
      orderId ? path`/order/${orderId}/` : '/order/',
      {
        // Keep the space before "items": the server has always received the list like this.
        fields: 'id,created_at,total,items_count, items',
        sort: '-created_at',
        success: 1,
        expand: 'items',
      },
    ),

  getBonus: (paymentTypeId: number) => get<BonusOffer>(path`/bonus-payment/${paymentTypeId}/`),

  // `user_id` comes after the spread, so it replaces a `user_id` in `act`, even when `userId` is
  // undefined.
  postReconciliation: (act: ReconciliationAct, userId?: number) =>
    post('/reconciliation-act-request/', {...act, user_id: userId}),
};
