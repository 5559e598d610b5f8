import {IN_ORDER, jpActions} from 'App/store/jp';
import {latest, loaded, ofUser, submitted} from 'App/workers/bindings';
import {chosen} from 'App/workers/choices';

const jp = loaded(() => import('./jp'));

const getInOrderQueue = () => IN_ORDER;

export const jpBindings = [
  ofUser(
    latest(jpActions.getPurchaseRequest, jp('getPurchase', jpActions.getPurchaseFailure)),
    latest(jpActions.getRequestsRequest, jp('getRequests', jpActions.getRequestsFailure)),
    latest(
      jpActions.getRequestsInOrderRequest,
      jp('getRequestsInOrder', jpActions.getRequestsInOrderFailure),
    ),
    chosen(jpActions.addOrDeleteFromOrderRequest, getInOrderQueue, jp('addOrDeleteFromOrder')),
    chosen(
      jpActions.addOrDeleteAllFromOrderRequest,
      getInOrderQueue,
      jp('addOrDeleteAllFromOrder'),
    ),
    chosen(
      jpActions.confirmOrderRequest,
      ({orderId}) => `jp-request-${orderId}`,
      jp('confirmOrder'),
    ),
    submitted(jpActions.updateOrderRequest, jp('updateOrder')),
    submitted(jpActions.cancelJPRequest, jp('cancelRequest')),
    latest(
      jpActions.jpCancelReasonsRequest,
      jp('getCancelReasons', jpActions.jpCancelReasonsFailure),
    ),
    submitted(jpActions.setDefaultJpOrganizerRequest, jp('setDefaultOrganizer')),
    submitted(jpActions.openPurchaseRequest, jp('openPurchase')),
    submitted(jpActions.closePurchaseRequest, jp('closePurchase')),
  ),
];
