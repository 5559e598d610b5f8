import {PaymentPage} from 'App/components/payment/PaymentPage';
import {useAppStore} from 'App/helpers/hooks/store';
import {getCreatedPayment} from 'App/helpers/order/paymentPage';
import type {ScreenProps} from 'App/navigation/screen';
import {placingActions, selectPlacedOrder} from 'App/store/order/placing';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {useState} from 'react';

/** Pays the order that the checkout has just placed. Its last step, below, asks what became of it. */
const InstantPaymentGatewayScreen = ({navigation}: ScreenProps<'InstantPaymentGateway'>) => {
  const {dispatch, getState} = useAppStore();
  const [order] = useState(() => selectPlacedOrder(getState()));
  if (!order) {
    return null;
  }
  const isGuest = !selectUser(getState());
  return (
    <PaymentPage
      payment={{orderId: order.id, paymentId: order.payment_id, isGuest, isPressed: true}}
      created={getCreatedPayment(order, appManifestSelector(getState()) ?? {})}
      onOver={isPaid => {
        if (isPaid && isGuest) {
          dispatch(placingActions.setOrderProgress('paid'));
        }
        navigation.goBack();
      }}
    />
  );
};

export default InstantPaymentGatewayScreen;
