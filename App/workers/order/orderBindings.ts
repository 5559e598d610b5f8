import {orderDraftActions} from 'App/store/order/draft';
import {refundFormActions} from 'App/store/order/refundForm';
import {pickupCodeActions} from 'App/store/pickupCode';
import {latest, leading, loaded, ofUser, submitted} from 'App/workers/bindings';

const draft = loaded(() => import('./draft'));
const pickupCode = loaded(() => import('./pickupCode'));
const refundForm = loaded(() => import('./refundForm'));

export const orderBindings = [
  ofUser(
    submitted(orderDraftActions.validateOrderRequest, draft('validateOrder')),
    latest(pickupCodeActions.getQROrdersRequest, pickupCode('getQROrders')),
    latest(refundFormActions.lastRefundDataRequest, refundForm('getRefundLastData')),
    leading(refundFormActions.clearFormRequest, refundForm('removeRefundFormData')),
  ),
];
