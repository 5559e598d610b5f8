import type {BlockRecord} from 'App/api/records/block';
import type {ClaimOrderItem} from 'App/api/records/claim';
import type {PageResponse} from 'App/api/records/list';
import type {QrOrder} from 'App/api/records/order';
import type {OrderPayment} from 'App/api/records/payment';
import {get, path} from 'App/api/request';

export const gatewayOrderMethods = {
  getCartInfo: () => get<{itemsCount?: number; sum?: number}>('/cart/v1/info'),

  /** For a guest's order, pass the `secret` from the order's link. */
  getPayments: (orderId: number | string, sberToken?: string, secret?: string) =>
    get<{items?: OrderPayment[]; paid_items?: OrderPayment[]}>(
      path`/orders/v2/${orderId}/payment-page-view`,
      {secret, sberToken},
    ),

  /** Items of an order that can be claimed. With `orderId` 0, returns the items of all orders. */
  getOrderItems: (orderId: number | string = 0, itemSid?: number | string, page = 1) =>
    get<PageResponse<ClaimOrderItem>>(path`/order/v1/${orderId}/items-for-claim`, {
      sid: itemSid,
      page,
    }),

  getQROrders: () => get<QrOrder[]>('/order/v1/qr-orders'),

  getOrderPinCode: () => get<{pinCode?: string}>('/order/v1/pin-code'),

  getBonusInfo: () => get<{items?: BlockRecord[]}>('/bonus/v1/info'),
};
