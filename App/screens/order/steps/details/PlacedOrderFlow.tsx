import type {PlacedOrder} from 'App/api/records/order';
import {useSubmit} from 'App/components/forms/useSubmit';
import {Loader} from 'App/components/ui/loading/Loader';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppStore} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {isOrderPaidLater} from 'App/helpers/order/paidLater';
import {getCreatedPayment} from 'App/helpers/order/paymentPage';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {openPlacedOrder} from 'App/screens/order/openOrders';
import {type OrderInvoices, paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {placingActions} from 'App/store/order/placing';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {selectProfileQueryKey} from 'App/store/user/profilePage';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';
import {getPlacedOrderStep} from './getPlacedOrderStep';
import {OrderPaymentModal} from './OrderPaymentModal';

/** A bank tells the shop of a payment a moment after its buyer: for half a minute "unpaid" says nothing. */
const QUESTIONS = 10;

type Payment = {
  /** What the server has said last. */
  answer: 'unpaid' | 'unknown';
  /** How often it was asked since the buyer came from his bank. */
  asked: number;
};

/**
 * Leads the buyer on from an order that is placed: to where he pays, and then to its end. Pages that take the
 * money only go back; here the server is asked what became of it.
 */
export const PlacedOrderFlow = ({order}: {order: PlacedOrder}) => {
  const {dispatch, getState} = useAppStore();
  const {send, isOffline} = useSubmit({ifLeft: 'dropped'});
  /** Until he has paid, or isn't waiting here any more. */
  const [payment, setPayment] = useState<Payment>();
  const {id: orderId, payment_id: paymentId, paymentTypeId} = order;

  /** Where the order's answer doesn't say how, only a user can ask. */
  const canPay = () =>
    !!selectUser(getState()) || !!getCreatedPayment(order, appManifestSelector(getState()) ?? {});
  const thank = () => {
    setPayment(undefined);
    dispatch(placingActions.setOrderProgress('thanked'));
    getInstance()?.push('OrderDone', {orderId});
  };
  const ask = () => {
    const settle = (answer: 'paid' | Payment['answer']) => {
      if (answer === 'paid') {
        thank();
      } else {
        setPayment(before => ({answer, asked: (before?.asked ?? 0) + 1}));
      }
    };
    if (!selectUser(getState())) {
      // A guest would need the secret of a link that he is mailed.
      setPayment({answer: canPay() ? 'unknown' : 'unpaid', asked: QUESTIONS});
    } else if (isOffline) {
      settle('unknown');
    } else {
      send<OrderInvoices>(
        reply => dispatch(paymentInvoiceActions.checkPaymentsRequest({orderId, ...reply})),
        {
          onSuccess: ({unpaid, paid}) => {
            const isPaid = paid.length > 0 || isOrderPaidLater(order);
            settle(unpaid.length ? 'unpaid' : isPaid ? 'paid' : 'unknown');
          },
          onFailure: () => settle('unknown'),
        },
      );
    }
  };
  const begin = () => {
    setPayment(before => before && {...before, asked: 0});
    ask();
    dispatch(userActions.profileDataRequest(selectProfileQueryKey(getState())));
  };
  const asked = payment?.asked ?? 0;
  const askAgain = useEffectEvent(ask);
  useEffect(() => {
    if (asked > 0 && asked < QUESTIONS) {
      const timer = setTimeout(() => askAgain(), TimeDelay.delay3000);
      return () => clearTimeout(timer);
    }
  }, [asked]);
  const pay = () => {
    dispatch(placingActions.setOrderProgress('paying'));
    if (canPay()) {
      const isSBP = paymentTypeId === Constants.paymentTypes.sbp || undefined;
      getInstance()?.push('InstantPaymentGateway', {orderId, paymentId, isSBP});
    } else {
      begin();
    }
  };
  const moves = {pay, ask: begin, thank, leave: openCart};
  useOnScreenFocus(() => moves[getPlacedOrderStep(order, getState().order.progress)]());
  const beginAnew = () => {
    if (payment) {
      begin();
    }
  };
  useOnForeground(beginAnew);
  useRetryWhenOnline(beginAnew);

  const leaveFor = (name: 'OrderHistory' | 'OrderInfo') => () => {
    setPayment(undefined);
    openPlacedOrder(name, {orderId, isGuest: !selectUser(getState())});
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
          isUnknown={payment?.answer === 'unknown' || asked < QUESTIONS}
          onNavigateToOrder={leaveFor('OrderInfo')}
        />
      </CustomSwipeModal>
    </>
  );
};
