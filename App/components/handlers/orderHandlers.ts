import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {payOrder} from 'App/components/payment/payOrder';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {rememberPress} from 'App/navigation/rememberPage';
import {cartActions} from 'App/store/cart';
import {claimActions} from 'App/store/claim';
import {placedOrderActions, selectIsOrderBusy} from 'App/store/order/placedOrders';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {createClaimOpener} from './createClaimOpener';
import {type HandlerStore, handler} from './handlerProps';

/** Creates a claim about an order. Its first step is the choice of items. */
const claimOrder = handler({orderId: 'number'}, (claimData, store) => {
  const open = createClaimOpener('ClaimItemsStep', store);
  store.dispatch(claimActions.createClaimFromOrdersListRequest(claimData, open));
});

/** Adds the items of an earlier order to the cart again. */
const repeatOrder = (
  orderId: number,
  {dispatch, getState}: HandlerStore,
  onSuccess: () => void,
) => {
  if (selectIsOffline(getState())) {
    dispatch(showOffline());
  } else if (!selectIsOrderBusy(getState(), orderId)) {
    IvuAnalytics.orderRepeat(undefined, orderId);
    logEvent('repeat_order', {external: {order_id: orderId}});
    // Mark the order as busy now, because the request may have to wait for other changes to the
    // cart.
    dispatch(placedOrderActions.occupyOrder(orderId));
    dispatch(cartActions.repeatOrderRequest(orderId, onSuccess));
  }
};

/** Returns a function that shows `message` with a button that opens the cart. */
const createCartMessage =
  ({dispatch}: HandlerStore, message: string) =>
  () =>
    dispatch(
      stuffActions.showSnackbar({
        message,
        icon: 'LinkCheck',
        buttonTitle: 'В корзину',
        buttonParams: {onPress: openCart},
      }),
    );

export const orderHandlers = {
  orderRepeat: handler({orderId: 'number'}, ({orderId}, store) => {
    const isHere = rememberPress(`repeat ${orderId}`);
    const showMessage = createCartMessage(store, 'Товары из заказа в корзине');
    // If the user has left the page in the meantime, show a message instead of opening the cart.
    repeatOrder(orderId, store, () => (isHere() ? openCart() : showMessage()));
  }),
  /** Shows the items that are out of stock, and adds the others to the cart. */
  navigateToNotInStock: handler({orderId: 'number', uri: 'text'}, ({orderId, uri}, store) => {
    repeatOrder(orderId, store, createCartMessage(store, 'Остальные товары в корзине'));
    IvuAnalytics.orderRepeat(['view_goods_out_of_stock']);
    getInstance()?.push('NotInStockOrderItems', {uri});
  }),
  orderCancel: handler({orderId: 'number'}, ({orderId}, {dispatch}) => {
    IvuAnalytics.cancelOrder('modal-window-opening');
    dispatch(placedOrderActions.getOrderCancelReasonRequest(orderId));
  }),
  orderPay: handler({orderId: 'number', isSBP: 'flag?'}, payOrder),
  changePaymentType: handler({orderId: 'number'}, ({orderId}, {dispatch}) =>
    dispatch(stuffActions.showSwipeModal('ChangePayment', {orderId})),
  ),
  orderFeedback: handler(
    {orderId: 'number', images: 'texts?', orderReceived: 'text?'},
    ({orderId, ...props}) => getInstance()?.push('OrderFeedbackForm', {orderID: orderId, ...props}),
  ),
  orderClaim: claimOrder,
  createClaimFromOrdersList: claimOrder,
  jpRequestCancel: handler({orderId: 'number'}, ({orderId}) =>
    getInstance()?.open('JPCancel', {title: 'Укажите причину отмены', orderID: orderId}),
  ),
};
