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
import type {RootState} from 'App/store/rootReducer';
import {appManifestSelector} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {selectProfileQueryKey} from 'App/store/user/profilePage';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';
import {getPlacedOrderStep} from './getPlacedOrderStep';
import {OrderPaymentModal} from './OrderPaymentModal';

/**
 * Maximum number of checks, three seconds apart. Banks report a payment to the shop a little later
 * than to the user, so the first checks of a paid order may still return "unpaid".
 */
const MAX_CHECKS = 10;

type PaymentStatus = {
  status: 'unpaid' | 'unknown';
  /** Number of checks that may still follow. `MAX_CHECKS` from `start` until the first result. */
  checksLeft: number;
};

/**
 * Whether the app can open the payment. If the placed order doesn't include it, only signed-in
 * users can request it.
 */
const canPay = (order: PlacedOrder, state: RootState) =>
  !!selectUser(state) || !!getCreatedPayment(order, appManifestSelector(state) ?? {});

const toStatus = ({unpaid, paid}: OrderInvoices, order: PlacedOrder) => {
  if (unpaid.length) {
    return 'unpaid';
  }
  return paid.length || isOrderPaidLater(order) ? 'paid' : 'unknown';
};

/**
 * Returns a function that asks the server whether the order is paid. The result is also "unknown"
 * if the app is offline or the request fails.
 */
const useAskServer = (
  order: PlacedOrder,
  onResult: (status: 'paid' | PaymentStatus['status']) => void,
) => {
  const {dispatch} = useAppStore();
  const {send, isOffline} = useSubmit({responseAfterLeaving: 'dropped'});
  return () => {
    if (isOffline) {
      onResult('unknown');
      return;
    }
    send<OrderInvoices>(
      reply => dispatch(paymentInvoiceActions.checkPaymentsRequest({orderId: order.id, ...reply})),
      {
        onSuccess: invoices => onResult(toStatus(invoices, order)),
        onFailure: () => onResult('unknown'),
      },
    );
  };
};

/**
 * Returns functions to start and stop checking whether the order is paid. The check repeats until
 * the order is paid or `MAX_CHECKS` is reached.
 */
const usePaymentCheck = (order: PlacedOrder, onPaid: () => void) => {
  const {dispatch, getState} = useAppStore();
  /** Undefined before the first result, and after the user has paid or left. */
  const [payment, setPayment] = useState<PaymentStatus>();
  const checksLeft = payment?.checksLeft ?? MAX_CHECKS;
  const stop = () => setPayment(undefined);

  const askServer = useAskServer(order, status => {
    if (status === 'paid') {
      stop();
      onPaid();
    } else {
      setPayment(before => ({status, checksLeft: (before?.checksLeft ?? MAX_CHECKS) - 1}));
    }
  });
  const check = () => {
    if (selectUser(getState())) {
      askServer();
      return;
    }
    // Don't ask the server: it reports payments to guests only with the secret from a link in their
    // email. If the app could open the payment, the guest may have paid, so the status is unknown.
    setPayment({status: canPay(order, getState()) ? 'unknown' : 'unpaid', checksLeft: 0});
  };
  // Check again three seconds after each result.
  const checkAgain = useEffectEvent(check);
  useEffect(() => {
    if (checksLeft > 0 && checksLeft < MAX_CHECKS) {
      const timer = setTimeout(() => checkAgain(), TimeDelay.delay3000);
      return () => clearTimeout(timer);
    }
  }, [checksLeft]);

  const start = () => {
    setPayment(before => before && {...before, checksLeft: MAX_CHECKS});
    check();
    // Reload the profile, because it shows the active orders.
    dispatch(userActions.profileDataRequest(selectProfileQueryKey(getState())));
  };
  // While the order counts as unpaid or unknown, start again when the user returns to the app or is
  // online again.
  const restart = () => {
    if (payment) {
      start();
    }
  };
  useOnForeground(restart);
  useRetryWhenOnline(restart);

  return {
    hasStatus: !!payment,
    // Until the last check, "unpaid" may only mean that the bank hasn't reported the payment yet.
    isUnknown: payment?.status === 'unknown' || checksLeft > 0,
    start,
    stop,
  };
};

/**
 * Leads the user from a placed order to its payment, and then to the thank-you page. The payment
 * pages only go back to this one, which asks the server whether the order is paid.
 */
export const PlacedOrderFlow = ({order}: {order: PlacedOrder}) => {
  const {dispatch, getState} = useAppStore();
  const {id: orderId, payment_id: paymentId, paymentTypeId} = order;

  const openThanks = () => {
    dispatch(placingActions.setOrderProgress('thanked'));
    getInstance()?.push('OrderDone', {orderId});
  };
  const paymentCheck = usePaymentCheck(order, openThanks);
  const pay = () => {
    dispatch(placingActions.setOrderProgress('paying'));
    if (canPay(order, getState())) {
      const isSBP = paymentTypeId === Constants.paymentTypes.sbp || undefined;
      getInstance()?.push('InstantPaymentGateway', {orderId, paymentId, isSBP});
    } else {
      // There is no payment to open. Show a guest that the order is waiting for its payment.
      paymentCheck.start();
    }
  };
  const thank = () => {
    paymentCheck.stop();
    openThanks();
  };
  const steps = {pay, check: paymentCheck.start, thank, leave: openCart};
  useOnScreenFocus(() => steps[getPlacedOrderStep(order, getState().order.progress)]());

  const leaveFor = (name: 'OrderHistory' | 'OrderInfo') => () => {
    paymentCheck.stop();
    openPlacedOrder(name, {orderId, isGuest: !selectUser(getState())});
  };
  return (
    <>
      <Loader style={StyleSheet.absoluteFill} />
      <CustomSwipeModal
        visible={paymentCheck.hasStatus}
        onHideModal={leaveFor('OrderHistory')}
        coverScreen
        showHeader
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={leaveFor('OrderHistory')}
        accessibilityLabel="Закрыть"
      >
        <OrderPaymentModal
          orderId={orderId}
          isUnknown={paymentCheck.isUnknown}
          onNavigateToOrder={leaveFor('OrderInfo')}
        />
      </CustomSwipeModal>
    </>
  );
};
