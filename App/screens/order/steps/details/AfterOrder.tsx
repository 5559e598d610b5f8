import type {PlacedOrder} from 'App/api/records/order';
import {useSending} from 'App/components/forms/useSending';
import {Loader} from 'App/components/ui/loading/Loader';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {useAppStore} from 'App/helpers/hooks/store';
import {useOnReturn} from 'App/helpers/hooks/useOnReturn';
import {useOnShown} from 'App/helpers/hooks/useOnShown';
import {isOrderPaidLater} from 'App/helpers/order/paidLater';
import {getCreatedPayment} from 'App/helpers/order/paymentPage';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {type OrderInvoices, paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {placingActions} from 'App/store/order/placing';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {getNextMove} from './getNextMove';
import {OrderPaymentModal} from './OrderPaymentModal';

/**
 * Leads the buyer on from an order that is placed: to where he pays, and then to its end. Pages that take the
 * money only go back; here the server is asked what became of it.
 */
export const AfterOrder = ({order}: {order: PlacedOrder}) => {
  const {dispatch, getState} = useAppStore();
  const {send, isOffline} = useSending({ifLeft: 'dropped'});
  /** What the buyer is told when he hasn't paid, or nobody knows. */
  const [payment, setPayment] = useState<'unpaid' | 'unknown'>();
  const {id: orderId} = order;

  /** Where the order's answer doesn't say how, only a user can ask. */
  const canPay = () =>
    !!selectUser(getState()) || !!getCreatedPayment(order, appManifestSelector(getState()) ?? {});
  const thank = () => {
    setPayment(undefined);
    dispatch(placingActions.setOrderProgress('thanked'));
    getInstance()?.push('OrderDone', {orderId});
  };
  const ask = () => {
    // A guest would need the secret of a link that he is mailed.
    if (isOffline || !selectUser(getState())) {
      setPayment(canPay() ? 'unknown' : 'unpaid');
      return;
    }
    send<OrderInvoices>(
      reply => dispatch(paymentInvoiceActions.checkPaymentsRequest({orderId, ...reply})),
      {
        onSuccess: ({unpaid, paid}) => {
          if (unpaid.length) {
            setPayment('unpaid');
          } else if (paid.length || isOrderPaidLater(order)) {
            thank();
          } else {
            setPayment('unknown');
          }
        },
        onFailure: () => setPayment('unknown'),
      },
    );
    dispatch(userActions.profileDataRequest());
  };
  const pay = () => {
    dispatch(placingActions.setOrderProgress('paying'));
    if (canPay()) {
      getInstance()?.push('InstantPaymentGateway');
    } else {
      ask();
    }
  };
  const moves = {pay, ask, thank, leave: openCart};
  useOnShown(() => moves[getNextMove(order, getState().order.progress)]());
  useOnReturn(() => {
    if (payment) {
      ask();
    }
  });

  /** Orders belong to a user's own pages: guests sign in on the way. */
  const leaveFor = (name: 'OrderHistory' | 'OrderInfo') => () => {
    setPayment(undefined);
    const navigation = getInstance();
    if (!selectUser(getState())) {
      const navigateTo = {name, params: {orderId}};
      navigation?.popTo('Main', {screen: 'TabProfile'});
      navigation?.navigate('SignScreens', {screen: 'Login', params: {navigateTo}});
      return;
    }
    navigation?.navigate('OrderHistory');
    if (name === 'OrderInfo') {
      navigation?.open(name, {orderId});
    }
  };
  return (
    <>
      <Loader style={StyleSheet.absoluteFill} />
      <CustomSwipeModal
        visible={!!payment}
        onHideModal={leaveFor('OrderHistory')}
        coverScreen
        showHeader
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={leaveFor('OrderHistory')}
        accessibilityLabel="Закрыть"
      >
        <OrderPaymentModal
          orderId={orderId}
          isUnknown={payment === 'unknown'}
          onNavigateToOrder={leaveFor('OrderInfo')}
        />
      </CustomSwipeModal>
    </>
  );
};
