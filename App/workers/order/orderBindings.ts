import {refundFormActions} from 'App/store/order/refundForm';
import {pickupCodeActions} from 'App/store/pickupCode';
import {latest, leading, loaded, ofUser} from 'App/workers/bindings';

const pickupCode = loaded(() => import('./pickupCode'));
const refundForm = loaded(() => import('./refundForm'));

export const orderBindings = [
  ofUser(
    latest(pickupCodeActions.getQROrdersRequest, pickupCode('getQROrders')),
    latest(
      refundFormActions.lastRefundDataRequest,
      refundForm('getRefundLastData', refundFormActions.lastRefundDataFailure),
    ),
    leading(refundFormActions.clearFormRequest, refundForm('removeRefundFormData')),
  ),
];
