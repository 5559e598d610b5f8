import {JP_ORDER_QUEUE, jpActions} from 'App/store/jp';
import {cancelOnSignOut, latest, lazyWorkers, submitted} from 'App/workers/bindings';
import {optimistic} from 'App/workers/mutations';

const jp = lazyWorkers(() => import('./jp'));

const getOrderQueue = () => JP_ORDER_QUEUE;

export const jpBindings = [
  cancelOnSignOut(
    latest(jpActions.getPurchaseRequest, jp('getPurchase', jpActions.getPurchaseFailure)),
    latest(jpActions.getRequestsRequest, jp('getRequests', jpActions.getRequestsFailure)),
    latest(
      jpActions.getRequestsInOrderRequest,
      jp('getRequestsInOrder', jpActions.getRequestsInOrderFailure),
    ),
    optimistic(jpActions.addOrDeleteFromOrderRequest, getOrderQueue, jp('addOrDeleteFromOrder')),
    optimistic(
      jpActions.addOrDeleteAllFromOrderRequest,
      getOrderQueue,
      jp('addOrDeleteAllFromOrder'),
    ),
    optimistic(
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
