import type {PlacedOrder} from 'App/api/records/order';
import {PaymentPage} from 'App/components/payment/PaymentPage';
import {Page} from 'App/components/ui/layout/Page';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useBackHandler} from 'App/helpers/hooks/useBackHandler';
import {getCreatedPayment} from 'App/helpers/order/paymentPage';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {leaveOrder, openPlacedOrder} from 'App/screens/order/openOrders';
import {OrderPaymentModal} from 'App/screens/order/steps/details/OrderPaymentModal';
import {placingActions, selectPlacedOrder} from 'App/store/order/placing';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {useState} from 'react';

type PaymentProps = ScreenProps<'InstantPaymentGateway'>;

/**
 * First attempt to pay the order. When it closes, the checkout underneath checks whether the order
 * is paid.
 */
const FirstAttempt = ({navigation, route, order}: PaymentProps & {order: PlacedOrder}) => {
  const {dispatch, getState} = useAppStore();
  const isGuest = !selectUser(getState());
  return (
    <PaymentPage
      // Start the payment at once (`isPressed`), because the user has just pressed the button that
      // places the order.
      payment={{...route.params, isGuest, isPressed: true}}
      created={getCreatedPayment(order, appManifestSelector(getState()) ?? {})}
      onFinish={isPaid => {
        // The server doesn't report payments to guests, so remember theirs.
        if (isPaid && isGuest) {
          dispatch(placingActions.setOrderProgress('paid'));
        }
        navigation.goBack();
      }}
    />
  );
};

/**
 * Payment page after a reload. The checkout underneath no longer belongs to this order, so don't
 * return to it. Guests can't load the status of their order, so the page tells them that the status
 * is unknown.
 */
const AfterReload = ({navigation, route}: PaymentProps) => {
  const {orderId} = route.params;
  const isGuest = !useAppSelector(selectUser);
  const leave = () => leaveOrder(isGuest);
  useBackHandler(navigation, leave);
  return isGuest ? (
    <Page>
      <OrderPaymentModal
        orderId={orderId}
        isUnknown
        onNavigateToOrder={() => openPlacedOrder('OrderInfo', {orderId, isGuest})}
      />
    </Page>
  ) : (
    <PaymentPage
      payment={route.params}
      onFinish={isPaid => (isPaid ? getInstance()?.popTo('OrderDone', {orderId}) : leave())}
    />
  );
};

/** Pays the order that the checkout has just placed. */
const InstantPaymentGatewayScreen = (props: PaymentProps) => {
  const {getState} = useAppStore();
  const [order] = useState(() => selectPlacedOrder(getState()));
  return order?.id === props.route.params.orderId ? (
    <FirstAttempt {...props} order={order} />
  ) : (
    <AfterReload {...props} />
  );
};

export default InstantPaymentGatewayScreen;
