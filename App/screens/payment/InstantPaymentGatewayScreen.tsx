import {PaymentPage} from 'App/components/payment/PaymentPage';
import {useAppStore} from 'App/helpers/hooks/store';
import {getPaymentRoad} from 'App/helpers/order/paymentRoad';
import type {ScreenProps} from 'App/navigation/screen';
import {placingActions, selectPlacedOrder} from 'App/store/order/placing';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {useState} from 'react';

/** Pays the order that the checkout has just placed. Its last step, below, asks what became of it. */
const InstantPaymentGatewayScreen = ({navigation}: ScreenProps<'InstantPaymentGateway'>) => {
  const {dispatch, getState} = useAppStore();
  const [order] = useState(() => selectPlacedOrder(getState()));
  const gateway = order?.payment_form_data;
  if (!gateway) {
    return null;
  }
  const road = getPaymentRoad(order, appManifestSelector(getState()) ?? {});
  const isGuest = !selectUser(getState());
  const isKitReady = road === 'kit' && !!gateway.data?.sdkBankInvoiceId;
  return (
    <PaymentPage
      payment={{orderId: order.id, paymentId: order.payment_id, isGuest}}
      created={{road: road === 'banks' || isKitReady ? road : 'page', gateway}}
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
