import type {OrderPayment} from 'App/api/records/payment';
import {AppConfig} from 'App/config/AppConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {getPaymentLink, type OpenedPayment} from 'App/helpers/order/paymentPage';
import {toList} from 'App/helpers/server/coerce';
import {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  GUEST_TRANSITIONS,
  PAYMENT_TRANSITIONS,
  type PaymentEvent,
  type PaymentStep,
} from './paymentSteps';

export type Payment = {
  orderId: number;
  /** Invoice to pay. May be undefined if the order has only one. */
  paymentId?: number;
  /** Whether the user pays with SBP, in the app of a bank that they choose. */
  isSBP?: boolean;
  /** Number of the credit line to pay from. */
  contactNumber?: string;
  /** Secret code from the link that a guest used to open the order. */
  secret?: string;
  /** Whether the user has pressed "pay". After a link, the page asks for confirmation first. */
  isPressed?: boolean;
  /**
   * Whether a guest has just placed the order. The server doesn't show them its invoices, because
   * they don't have the secret link to the order yet.
   */
  isGuest?: boolean;
};

export type PaymentState = {
  step: PaymentStep;
  invoice?: OrderPayment;
  opened?: OpenedPayment;
  /** Whether the user is waiting for the result of a check. */
  isChecking?: boolean;
  /** Result of the last check, unless the invoice was paid or cancelled. */
  answer?: 'unpaid' | 'lost';
};

/**
 * Delay before each step checks on the server whether the invoice is paid. The server learns of a
 * payment slightly later than the user.
 */
const CHECK_DELAYS: Partial<Record<PaymentStep, number>> = {
  checking: 0,
  // Starts each time the user returns to the app. Before that, they are still at the bank.
  paying: TimeDelay.delay5000,
  confirming: TimeDelay.delay1500,
  // Starts again each time the user returns to the app.
  unconfirmed: TimeDelay.delay5000,
};

const getChannel = (isPaidBySBP: boolean, bankInvoiceId?: string) => {
  if (isPaidBySBP) {
    return 'banks';
  }
  return bankInvoiceId && AppConfig._isReadyForSPay ? 'kit' : 'page';
};

const getFirstStep = (isPressed?: boolean, created?: OpenedPayment): PaymentStep => {
  if (created) {
    return 'paying';
  }
  return isPressed ? 'checking' : 'offered';
};

type SendEvent = (event: PaymentEvent, changes?: Partial<PaymentState>) => void;

type CheckedPayment = Payment & {
  /**
   * Set while the user pays with SBP. The server reports the status of these payments separately.
   */
  sbpPaymentId?: number;
};

/**
 * Checks on the server whether an invoice is paid, and sends the result as an event. Only the
 * latest check counts.
 */
const usePaymentCheck = (
  {orderId, paymentId, secret, sbpPaymentId}: CheckedPayment,
  sendEvent: SendEvent,
) => {
  const dispatch = useAppDispatch();
  /** Number of the last check. Responses to earlier checks are ignored. */
  const lastCheck = useRef(0);

  const ignorePendingChecks = () => {
    lastCheck.current += 1;
  };

  const checkPayment = () => {
    ignorePendingChecks();
    const checkNumber = lastCheck.current;
    const handleResult: SendEvent = (event, changes) => {
      // Ignore the result of an earlier check: it could let the user pay again for an invoice that
      // is paid by now.
      if (checkNumber === lastCheck.current) {
        const answer = event === 'lost' || event === 'unpaid' ? event : undefined;
        sendEvent(event, {...changes, isChecking: false, answer});
      }
    };
    const onFailure = () => handleResult('lost');
    if (sbpPaymentId !== undefined) {
      dispatch(
        paymentGatewayActions.getQrPaymentStatusRequest({
          paymentId: sbpPaymentId,
          onSuccess: ({isPaid}) => handleResult(isPaid ? 'paid' : 'unpaid'),
          onFailure,
        }),
      );
      return;
    }
    dispatch(
      paymentInvoiceActions.checkPaymentsRequest({
        orderId,
        secret,
        onSuccess: ({unpaid, paid}) => {
          const isRequested = ({id}: OrderPayment) => id === paymentId || paymentId === undefined;
          const invoice = unpaid.find(isRequested);
          if (invoice) {
            handleResult('unpaid', {invoice});
          } else {
            handleResult(paid.some(isRequested) ? 'paid' : 'gone');
          }
        },
        onFailure,
      }),
    );
  };

  return {checkPayment, ignorePendingChecks};
};

/** Returns a function that requests the bank's page or link for an unpaid invoice. */
const useOpenInvoice = ({isSBP, contactNumber, secret}: Payment, sendEvent: SendEvent) => {
  const dispatch = useAppDispatch();
  return ({id, hash, paymentButton, credit_limits}: OrderPayment) => {
    if (!hash) {
      sendEvent('lost');
      return;
    }
    // Leave the page if a reload has lost the chosen credit line, so that the user can choose
    // again.
    if (toList(credit_limits).length > 1 && !contactNumber) {
      sendEvent('gone');
      return;
    }
    dispatch(
      paymentGatewayActions.orderPaymentRequest({
        paymentId: id,
        hash,
        contactNumber,
        secret,
        onSuccess: ({gateway, bankInvoiceId}) => {
          const {type} = paymentButton ?? {};
          const isPaidBySBP = !!isSBP || type === 'sbp';
          const channel = getChannel(isPaidBySBP, type === 'sber_pay' ? bankInvoiceId : undefined);
          if (getPaymentLink(gateway) || channel === 'kit') {
            sendEvent('opened', {opened: {channel, gateway}, answer: undefined});
          } else {
            sendEvent('lost');
          }
        },
        onFailure: () => sendEvent('lost'),
      }),
    );
  };
};

/**
 * Leads through the payment of one invoice and makes sure that it is paid only once. Events change
 * the `step`. The step `opening` requests the bank's page, and the steps in `CHECK_DELAYS` check
 * whether the invoice is paid. `created` is the bank's page or link from the response to a new
 * order.
 */
export const usePayment = (payment: Payment, created?: OpenedPayment) => {
  const {paymentId, isGuest} = payment;
  const transitions = isGuest ? GUEST_TRANSITIONS : PAYMENT_TRANSITIONS;
  const [state, setState] = useState<PaymentState>({
    step: getFirstStep(payment.isPressed, created),
    opened: created,
  });
  const {step, invoice, opened} = state;
  const [returnCount, setReturnCount] = useState(0);

  const sendEvent: SendEvent = (event, changes) =>
    setState(before => ({
      ...before,
      ...changes,
      step: transitions[before.step][event] ?? before.step,
    }));

  const isPayingBySBP = step === 'paying' && opened?.channel === 'banks';
  const sbpPaymentId = isPayingBySBP ? paymentId : undefined;
  // The server doesn't show guests their invoices, only the status of an SBP payment.
  const canCheck = !isGuest || sbpPaymentId !== undefined;
  const {checkPayment, ignorePendingChecks} = usePaymentCheck(
    {...payment, sbpPaymentId},
    sendEvent,
  );
  const openInvoice = useOpenInvoice(payment, sendEvent);

  const checkWithLoader = () => {
    setState(before => ({...before, isChecking: true}));
    checkPayment();
  };

  const checkNow = useEffectEvent(checkPayment);
  const startStep = useEffectEvent(() => {
    if (step === 'opening' && invoice) {
      openInvoice(invoice);
    }
    if (step === 'confirming') {
      // Ignore pending checks, because the user may have paid after they were sent.
      ignorePendingChecks();
    }
  });
  const scheduleCheck = useEffectEvent(() => {
    const delay = CHECK_DELAYS[step];
    // In the step `paying`, wait until the user has returned to the app once.
    const isStillAtBank = step === 'paying' && returnCount === 0;
    if (delay === undefined || !canCheck || isStillAtBank) {
      return undefined;
    }
    return setTimeout(() => checkNow(), delay);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run once for each step, and again when the user returns to the app
  useEffect(() => {
    startStep();
    const timer = scheduleCheck();
    return () => clearTimeout(timer);
  }, [step, returnCount]);

  useOnForeground(() => {
    if (canCheck && (step === 'unconfirmed' || step === 'paying')) {
      // Check at once, and again after a delay, which the change of `returnCount` starts.
      checkWithLoader();
      setReturnCount(returnCount + 1);
    }
  });

  return {...state, sendEvent, checkWithLoader};
};
