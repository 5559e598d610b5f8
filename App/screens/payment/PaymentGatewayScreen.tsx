import {PaymentPage} from 'App/components/payment/PaymentPage';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';

/** Pays one invoice of an order that was placed earlier. */
const PaymentGatewayScreen = ({navigation, route}: ScreenProps<'PaymentGateway'>) => {
  const {getState} = useAppStore();
  const {orderId, paymentId, isSBP} = route.params;
  const invoice = useAppSelector(({order}) =>
    order.payments[orderId]?.data?.unpaid.find(({id}) => id === paymentId),
  );
  const isOnCredit = invoice?.paymentButton?.type === 'sber_green';
  const isByCard = !!invoice && !isSBP && !isOnCredit;
  usePageTitle(navigation, {title: isByCard ? 'Оплата банковской картой' : undefined});
  const leave = (isPaid: boolean, channel?: string) => {
    navigation.goBack();
    const {unpaid = []} = getState().order.payments[orderId]?.data ?? {};
    const isLastInvoice = unpaid.every(({id}) => id === paymentId);
    // Once the last invoice is paid through the fast payment system (`banks`), open the page that
    // confirms the order. Other payments only close this page.
    if (isPaid && isLastInvoice && channel === 'banks') {
      getInstance()?.push('OrderDone', {orderId});
    }
  };
  return <PaymentPage payment={route.params} onFinish={leave} />;
};

export default PaymentGatewayScreen;
