import {orderDraftActions} from 'App/store/order/draft';
import {placingActions} from 'App/store/order/placing';
import {refundFormActions} from 'App/store/order/refundForm';
import {summaryActions} from 'App/store/order/summary';
import {pickupCodeActions} from 'App/store/pickupCode';
import {inTurn, latest, leading, loaded, ofUser, submitted} from 'App/workers/bindings';

const draft = loaded(() => import('./draft'));
const promoCode = loaded(() => import('./promoCode'));
const placing = loaded(() => import('./placing'));
const summary = loaded(() => import('./summary'));
const pickupCode = loaded(() => import('./pickupCode'));
const refundForm = loaded(() => import('./refundForm'));

export const orderBindings = [
  ofUser(
    submitted(orderDraftActions.validateOrderRequest, draft('validateOrder')),
    latest(summaryActions.orderInfoRequest, summary('getOrderInfo')),
    latest(summaryActions.orderConditionRequest, summary('getOrderCondition')),
    inTurn(
      [orderDraftActions.validatePromoCodeRequest, promoCode('validatePromoCode')],
      [orderDraftActions.deletePromoCode, promoCode('deletePromoCode')],
    ),
    submitted(placingActions.createOrderRequest, placing('createOrder')),
    submitted(placingActions.pinCodeRequest, placing('getOrderPin')),
    latest(pickupCodeActions.getQROrdersRequest, pickupCode('getQROrders')),
    latest(refundFormActions.lastRefundDataRequest, refundForm('getRefundLastData')),
    leading(refundFormActions.clearFormRequest, refundForm('removeRefundFormData')),
  ),
];
