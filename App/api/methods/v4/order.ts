/*
 * Reads the order pages and handles payment. The pages arrive as lists of blocks, so the server
 * decides what they contain. The payment methods start a payment, list or revoke saved cards, and
 * get the banks for a QR link.
 */
import type {BlockRecord} from 'App/api/records/block';
import type {ListResponse} from 'App/api/records/list';
import type {ActiveOrder, OrderCondition} from 'App/api/records/order';
import type {GatewayData, SavedCard, SbpBank} from 'App/api/records/payment';
import {get, path, post, put} from 'App/api/request';
import {Constants} from 'App/config/Constants';

type Blocks = ListResponse<BlockRecord>;

export const v4OrderMethods = {
  // A purchase id takes priority over the remote flag. With `jpPurchase` 4 and `remoteOrder` 1,
  // the request has `jp_purchase: 4` and no `remote_order`; without a purchase it has
  // `jp_purchase: 0` and `remote_order: 1`.
  orderCondition: (
    settlementId?: number,
    jpPurchase?: number,
    remoteOrder: 0 | 1 = 0,
    currency = 'RUB',
  ) =>
    get<OrderCondition>('/order-conditions/', {
      settlement_id: settlementId,
      remote_order: jpPurchase ? undefined : remoteOrder,
      jp_purchase: jpPurchase || 0,
      currency,
    }),

  // Requests at most 50 orders and offers no paging.
  getOrderAdditional: (currency = 'RUB') =>
    get<ListResponse<ActiveOrder>>('/app-order-additional/', {limit: 50, currency}),

  getOrderById: (orderId: number | string) => get<Blocks>(path`/app-order/${orderId}/`),

  /** Page that appears after the user has placed an order. */
  getOrderData: (orderId: number | string, isPushAllowed?: boolean) =>
    get<Blocks>(path`/app-order-done/${orderId}/`, {without_push_permission: !isPushAllowed}),

  /** Invoice for an order or for a part of it. */
  getCheck: (checkId: number | string) => get<Blocks>(path`/app-check/${checkId}/`),

  getNotInOrderItems: (orderId: number | string) =>
    get<Blocks>(path`/app-order-interest/${orderId}/`),

  getJpOrganizerById: (organizerId: number | string) =>
    get<Blocks>(path`/app-jp-organizer-profile/${organizerId}/`),

  /** For a guest's order, pass the `secret` from the order's link. */
  orderPayment: (paymentId: number, hash?: string, contactNumber?: string, secret?: string) =>
    put<GatewayData>(
      path`/payment/${paymentId}/`,
      {hash, contact_number: contactNumber},
      {query: {secret: secret || undefined}},
    ),

  // If either id is set, both are sent, even if the other is null. If both are missing or 0, the
  // cards are requested for the organization's payment id instead.
  getPaymentCards: (deliveryTypeId?: number | null, pickupPointId?: number | null) =>
    put<SavedCard[]>(
      '/payment/cards/',
      deliveryTypeId || pickupPointId
        ? {deliveryTypeId, pickupPointId}
        : {organization_payment_id: Constants.organizationPaymentId},
    ),

  deletePaymentCard: (card: string) => post('/payment/revoke-card/', {card}),

  getQRPayment: (link: string) => put<{bank_list?: SbpBank[]}>('/payment/qr-links/', {link}),
};
