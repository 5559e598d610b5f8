import {PaymentPage} from 'App/components/payment/PaymentPage';
import {useAppStore} from 'App/helpers/hooks/store';
import {getPaymentRoad} from 'App/helpers/order/paymentRoad';
import type {ScreenProps} from 'App/navigation/screen';
import {selectPlacedOrder} from 'App/store/order/placing';
import {appManifestSelector} from 'App/store/stuff';
import {useState} from 'react';

/** Pays the order that the checkout has just placed. Its last step, below, asks what became of it. */
const InstantPaymentGatewayScreen = ({navigation}: ScreenProps<'InstantPaymentGateway'>) => {
  const {getState} = useAppStore();
  const [order] = useState(() => selectPlacedOrder(getState()));
  if (!order?.payment_form_data) {
    return null;
  }
  const road = getPaymentRoad(order, appManifestSelector(getState()) ?? {});
  return (
    <PaymentPage
      payment={{orderId: order.id, paymentId: order.payment_id}}
      created={{
        road: road === 'outside' ? 'page' : road,
        gateway: order.payment_form_data,
      }}
      onOver={() => navigation.goBack()}
    />
  );
};

export default InstantPaymentGatewayScreen;
