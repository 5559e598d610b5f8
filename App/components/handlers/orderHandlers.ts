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
import {type HandlerStore, handler} from './handlerProps';
import {openClaimStep} from './openClaimStep';

/** A claim about an order begins with its goods. */
const claimOrder = handler({orderId: 'number'}, (claimData, store) => {
  const open = openClaimStep('ClaimItemsStep', store);
  store.dispatch(claimActions.createClaimFromOrdersListRequest(claimData, open));
});

/** Puts the goods of an order into the cart once more. */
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
    // At the press: other changes of the cart may still be before it.
    dispatch(placedOrderActions.occupyOrder(orderId));
    dispatch(cartActions.repeatOrderRequest(orderId, onSuccess));
  }
};

const tellRepeated =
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

/** What the buttons of an order's page do. */
export const orderHandlers = {
  orderRepeat: handler({orderId: 'number'}, ({orderId}, store) => {
    const isHere = rememberPress(`repeat ${orderId}`);
    const tell = tellRepeated(store, 'Товары из заказа в корзине');
    // Whoever has gone on meanwhile stays where he is.
    repeatOrder(orderId, store, () => (isHere() ? openCart() : tell()));
  }),
  /** Some goods are sold out: they are shown, and the others put into the cart. */
  navigateToNotInStock: handler({orderId: 'number', uri: 'text'}, ({orderId, uri}, store) => {
    repeatOrder(orderId, store, tellRepeated(store, 'Остальные товары в корзине'));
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
    ({orderId, ...known}) => getInstance()?.push('OrderFeedbackForm', {orderID: orderId, ...known}),
  ),
  orderClaim: claimOrder,
  createClaimFromOrdersList: claimOrder,
  jpRequestCancel: handler({orderId: 'number'}, ({orderId}) =>
    getInstance()?.open('JPCancel', {title: 'Укажите причину отмены', orderID: orderId}),
  ),
};
