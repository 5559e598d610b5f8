import type {Api} from 'App/api/Api';
import type {IsHere} from 'App/navigation/rememberPage';
import {activeOrderActions} from 'App/store/order/activeOrders';
import {addressDeliveryActions} from 'App/store/order/addressDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {orderDraftActions} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {feedbackActions} from 'App/store/order/feedback';
import {organizerActions} from 'App/store/order/organizers';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {paymentSplitActions} from 'App/store/order/paymentSplit';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {placingActions, selectIsPlacing} from 'App/store/order/placing';
import {refundFormActions} from 'App/store/order/refundForm';
import {summaryActions} from 'App/store/order/summary';
import {pickupCodeActions} from 'App/store/pickupCode';
import {getSentOrder} from 'App/store/storage/sentOrder';
import {selectUserID, userActions} from 'App/store/user';
import {
  cancelOnSignOut,
  every,
  latest,
  latestPer,
  lazyWorkers,
  leading,
  leadingPer,
  sequential,
  submitted,
  watcher,
  withFormCallbacks,
} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import {call, put, select, take} from 'typed-redux-saga';

const draft = lazyWorkers(() => import('./draft'));
const promoCode = lazyWorkers(() => import('./promoCode'));
const placing = lazyWorkers(() => import('./placing'));
const summary = lazyWorkers(() => import('./summary'));
const delivery = lazyWorkers(() => import('./delivery'));
const addressDelivery = lazyWorkers(() => import('./addressDelivery'));
const extraServices = lazyWorkers(() => import('./extraServices'));
const organizers = lazyWorkers(() => import('./organizers'));
const pickupPoints = lazyWorkers(() => import('./pickupPoints'));
const placedOrders = lazyWorkers(() => import('./placedOrders'));
const feedback = lazyWorkers(() => import('./feedback'));
const paymentTypes = lazyWorkers(() => import('./paymentTypes'));
const paymentSplit = lazyWorkers(() => import('./paymentSplit'));
const paymentCards = lazyWorkers(() => import('./paymentCards'));
const paymentBonuses = lazyWorkers(() => import('./paymentBonuses'));
const paymentInvoices = lazyWorkers(() => import('./paymentInvoices'));
const paymentGateway = lazyWorkers(() => import('./paymentGateway'));
const pickupCode = lazyWorkers(() => import('./pickupCode'));
const refundForm = lazyWorkers(() => import('./refundForm'));

/** Marks the order as busy while the saga runs, so that the order's buttons show a loader. */
const occupying = <Action>(
  getOrderId: (action: Action) => number,
  worker: (api: Api, action: Action, isHere: IsHere) => unknown,
) =>
  function* (api: Api, action: Action, isHere: IsHere) {
    const orderId = getOrderId(action);
    yield* put(placedOrderActions.occupyOrder(orderId));
    try {
      yield* call(worker, api, action, isHere);
    } finally {
      yield* put(placedOrderActions.freeOrder(orderId));
    }
  };

/** Checks what happened to an order that was being sent when the app or the session ended. */
function* followSentOrder() {
  // Wait until the user has signed in again. If they have sent another order as a guest in the
  // meantime, wait for its result, too.
  while (!(yield* select(selectUserID)) || (yield* select(selectIsPlacing))) {
    yield* take([
      userActions.userSuccess.type,
      userActions.signUpSuccess.type,
      placingActions.createOrderSuccess.type,
      placingActions.createOrderFailure.type,
    ]);
  }
  const storedOrder = yield* call(getSentOrder);
  if (storedOrder && storedOrder.userId === (yield* select(selectUserID))) {
    yield* put(placingActions.findSentOrderRequest(storedOrder.sent));
  }
}

export const orderBindings = [
  cancelOnSignOut(
    watcher([], followSentOrder),
    // Load the saga in advance. Lazy imports have no timeout, so one that hangs would keep the
    // button of the first step busy for minutes.
    every(orderDraftActions.createOrderData, () => import('./draft').catch(() => undefined)),
    submitted(orderDraftActions.validateOrderRequest, draft('validateOrder')),
    latest(
      summaryActions.orderInfoRequest,
      summary('getOrderInfo', summaryActions.orderInfoFailure),
    ),
    latest(
      summaryActions.remoteGoodsRequest,
      summary('getRemoteGoods', summaryActions.remoteGoodsFailure),
    ),
    latest(
      summaryActions.orderConditionRequest,
      summary('getOrderCondition', summaryActions.orderConditionFailure),
    ),
    latest(
      activeOrderActions.activeOrdersRequest,
      placedOrders('getActiveOrders', activeOrderActions.activeOrdersFailure),
    ),
    latest(
      deliveryActions.deliveryTypesRequest,
      delivery('getDeliveryTypes', deliveryActions.deliveryTypesFailure),
    ),
    latest(
      deliveryActions.deliveryBlocksRequest,
      retryInBackground(delivery('getDeliveryBlocks', deliveryActions.deliveryBlocksFailure)),
    ),
    latest(
      deliveryActions.readyForDeliveryItemsRequest,
      retryInBackground(delivery('getReadyForDeliveryItems')),
    ),
    latest(
      addressDeliveryActions.addressDeliveryRequest,
      addressDelivery('getAddressDelivery', addressDeliveryActions.addressDeliveryFailure),
    ),
    latest(
      addressDeliveryActions.getLastOrderDeliveryInfoRequest,
      addressDelivery(
        'getLastOrderDeliveryInfo',
        addressDeliveryActions.getLastOrderDeliveryInfoFailure,
      ),
    ),
    latest(
      addressDeliveryActions.userAddressesRequest,
      retryInBackground(
        addressDelivery('getUserDeliveryAddresses', addressDeliveryActions.userAddressesFailure),
      ),
    ),
    latest(
      extraServiceActions.shipmentServiceRequest,
      extraServices('getShipmentService', extraServiceActions.shipmentServiceFailure),
    ),
    latest(
      organizerActions.jpOrganizerRequest,
      organizers('jpOrganizer', organizerActions.jpOrganizerFailure),
    ),
    latest(
      pickupPointActions.pickupInfoRequest,
      pickupPoints('getPickupInfo', pickupPointActions.pickupInfoFailure),
    ),
    latest(
      pickupPointActions.getSavedPickupPointsRequest,
      pickupPoints('getSavedPickupPoints', pickupPointActions.getSavedPickupPointsFailure),
    ),
    leadingPer(
      pickupPointActions.deleteSavedPickupPointRequest,
      ({pointId}) => pointId,
      pickupPoints('deleteSavedPickupPoint'),
    ),
    every(pickupPointActions.setViewedPickupPointRequest, pickupPoints('viewedPickupPoint')),
    sequential(
      [
        orderDraftActions.validatePromoCodeRequest,
        withFormCallbacks(promoCode('validatePromoCode')),
      ],
      [orderDraftActions.deletePromoCode, promoCode('deletePromoCode')],
    ),
    submitted(placingActions.createOrderRequest, placing('createOrder')),
    leading(placingActions.findSentOrderRequest, placing('findSentOrder')),
    submitted(placingActions.pinCodeRequest, placing('getOrderPin')),
    latest(placedOrderActions.orderChanged, placedOrders('refreshAfterOrderChange')),
    leadingPer(
      placedOrderActions.getOrderCancelReasonRequest,
      ({orderId}) => orderId,
      occupying(({orderId}) => orderId, placedOrders('getOrderCancelReason')),
    ),
    submitted(
      placedOrderActions.cancelOrderRequest,
      occupying(({orderID}) => orderID, placedOrders('cancelOrder')),
    ),
    submitted(placedOrderActions.cancelCheckRequest, placedOrders('cancelCheck')),
    latest(
      feedbackActions.getFeedbackFormRequest,
      feedback('getFeedbackForm', feedbackActions.getFeedbackFormFailure),
    ),
    submitted(feedbackActions.createOrderFeedbackRequest, feedback('createOrderFeedback')),
    latest(
      paymentTypeActions.deliveryPaymentsRequest,
      paymentTypes('getDeliveryPayments', paymentTypeActions.deliveryPaymentsFailure),
    ),
    latest(
      paymentSplitActions.getSplitInfoRequest,
      paymentSplit('getSplitInfo', paymentSplitActions.getSplitInfoFailure),
    ),
    latest(
      paymentCardActions.getPaymentCardsRequest,
      paymentCards('getPaymentCards', paymentCardActions.getPaymentCardsFailure),
    ),
    leadingPer(
      paymentCardActions.deletePaymentCardRequest,
      ({card}) => card,
      paymentCards('deletePaymentCard'),
    ),
    latest(
      paymentBonusActions.getBonusRequest,
      paymentBonuses('getBonus', paymentBonusActions.getBonusFailure),
    ),
    submitted(
      paymentInvoiceActions.changePaymentTypeRequest,
      occupying(({orderId}) => orderId, paymentInvoices('changePaymentType')),
    ),
    latest(pickupCodeActions.getQROrdersRequest, retryInBackground(pickupCode('getQROrders'))),
    latestPer(
      refundFormActions.refundPageRequest,
      ({page}) => page,
      refundForm('getRefundPage', ({page}) => refundFormActions.refundPageFailure(page)),
    ),
    every(refundFormActions.refundFormClosed, refundForm('closeRefundForm')),
    submitted(refundFormActions.validateRefundFormRequest, refundForm('validateRefundForm')),
    submitted(refundFormActions.validateRefundFormPin, refundForm('validateRefundFormPincode')),
    submitted(refundFormActions.repeatRefundFormPin, refundForm('repeatRefundFormPin')),
    submitted(refundFormActions.refundUpdatePhone, refundForm('refundUpdatePhone')),
    latest(
      refundFormActions.lastRefundDataRequest,
      refundForm('getRefundLastData', refundFormActions.lastRefundDataFailure),
    ),
    leading(refundFormActions.clearFormRequest, refundForm('removeRefundFormData')),
    latestPer(
      paymentInvoiceActions.paymentsRequest,
      ({orderId}) => String(orderId),
      paymentInvoices('getPayments', ({orderId}) => paymentInvoiceActions.paymentsFailure(orderId)),
    ),
    latestPer(
      paymentInvoiceActions.getOrderPaymentTypesRequest,
      ({orderId}) => String(orderId),
      paymentInvoices('getOrderPaymentTypes', ({orderId}) =>
        paymentInvoiceActions.getOrderPaymentTypesFailure(orderId),
      ),
    ),
    submitted(paymentInvoiceActions.checkPaymentsRequest, paymentInvoices('checkPayments')),
    submitted(
      paymentInvoiceActions.getPaymentsAndTypesRequest,
      paymentInvoices('getPaymentsAndTypes'),
    ),
    submitted(paymentGatewayActions.orderPaymentRequest, paymentGateway('orderPayment')),
    submitted(paymentGatewayActions.getQRPaymentRequest, paymentGateway('getQrPayment')),
    submitted(
      paymentGatewayActions.getQrPaymentStatusRequest,
      paymentGateway('getQrPaymentStatus'),
    ),
  ),
];
