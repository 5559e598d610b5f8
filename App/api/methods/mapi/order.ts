import type {PickupPoint} from 'App/api/records/delivery';
import type {CancelInfo, FeedbackGrade, OrderFeedback} from 'App/api/records/order';
import type {OrderPaymentTypeGroup} from 'App/api/records/payment';
import {del, get, path, post} from 'App/api/request';
import {nexoTypes} from 'App/config/AppConfig';

const {ordersV1, orderV1, orderFeedbackV1, checkout} = nexoTypes;

type Id = number | string;

export const mapiOrderMethods = {
  cancelOrder: (orderId: Id, reasons?: unknown, comment?: string) =>
    post(ordersV1 + path`/${orderId}/cancel`, {reasons, comment}),

  getOrderCancelReason: (orderId: Id) => get<CancelInfo>(ordersV1 + path`/${orderId}/cancel`),

  getOrderPaymentTypes: (orderId: Id, disabledPaymentIds?: unknown) =>
    get<OrderPaymentTypeGroup[]>(orderV1 + path`/${orderId}/payment-types/`, {disabledPaymentIds}),

  /** `grades` is keyed by the number of stars. */
  getOrderFeedbackForm: (orderId: Id) =>
    get<{grades?: Record<string, FeedbackGrade>; isFeedbackSended?: boolean}>(
      orderFeedbackV1 + path`/${orderId}/default-view/`,
    ),

  createOrderFeedback: (orderId: Id, feedback: OrderFeedback) =>
    post<{title?: string; description?: string}>(
      orderFeedbackV1 + path`/${orderId}/default-view/`,
      feedback,
    ),

  getSavedPickupPoints: (settlementId?: number) =>
    get<{list?: PickupPoint[]}>(`${checkout}/user-pickup-points/`, {settlement_id: settlementId}),

  deleteSavedPickupPoint: (pointId: Id) => del(checkout + path`/user-pickup-point/${pointId}`),

  /** `status` is "done" once the bank has received the money. */
  getQrPaymentStatus: (paymentId: Id) =>
    get<{status?: string; orderId?: number}>(path`/qr-code/v1/${paymentId}/payment-page-view`),
};
