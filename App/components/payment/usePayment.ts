import type {OrderPayment} from 'App/api/records/payment';
import {AppConfig} from 'App/config/AppConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {getPaymentLink, type OpenedPayment} from 'App/helpers/order/paymentPage';
import {toList} from 'App/helpers/server/coerce';
import {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {type OrderInvoices, paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  GUEST_TRANSITIONS,
  PAYMENT_TRANSITIONS,
  type PaymentEvent,
  type PaymentStep,
} from './paymentSteps';

export type Payment = {
  orderId: number;
  /** One of its invoices; the only one needs no name. */
  paymentId?: number;
  /** By the app of a bank that the buyer chooses. */
  isSBP?: boolean;
  /** The credit line that pays. */
  contactNumber?: string;
  /** Of the link by which a guest has come. */
  secret?: string;
  /** A button has led here. An address can't say so. */
  isPressed?: boolean;
  /** A guest has only just placed the order: he has no link to it yet. */
  isGuest?: boolean;
};

type PaymentState = {
  step: PaymentStep;
  invoice?: OrderPayment;
  opened?: OpenedPayment;
  /** The buyer waits to hear whether it was paid. */
  isAsking?: boolean;
  /** What he has heard last. */
  answer?: 'unpaid' | 'lost';
};

/**
 * How long after a step has begun, or the buyer has come back, the server is asked: it hears of a payment a
 * moment later than he does.
 */
const PAUSES: Partial<Record<PaymentStep, number>> = {
  checking: 0,
  paying: TimeDelay.delay5000,
  confirming: TimeDelay.delay1500,
  unconfirmed: TimeDelay.delay5000,
};

const getChannel = (isFast: boolean, bankInvoiceId?: string) => {
  if (isFast) {
    return 'banks';
  }
  return bankInvoiceId && AppConfig._isReadyForSPay ? 'kit' : 'page';
};

/** Pays one invoice, once. `created`: an order that was just placed says itself where it is paid. */
export const usePayment = (payment: Payment, created?: OpenedPayment) => {
  const {orderId, paymentId, isSBP, contactNumber, secret, isGuest} = payment;
  const moves = isGuest ? GUEST_TRANSITIONS : PAYMENT_TRANSITIONS;
  const dispatch = useAppDispatch();
  const [state, setState] = useState<PaymentState>({
    step: created ? 'paying' : payment.isPressed ? 'checking' : 'offered',
    opened: created,
  });
  const {step, invoice, opened} = state;
  const [returns, setReturns] = useState(0);
  const lastRequest = useRef(0);

  const move = (event: PaymentEvent, found?: Partial<PaymentState>) =>
    setState(before => ({
      ...before,
      ...found,
      step: moves[before.step][event] ?? before.step,
    }));

  const findInvoice = ({unpaid, paid}: OrderInvoices): [PaymentEvent, OrderPayment?] => {
    const isIt = ({id}: OrderPayment) => id === paymentId || paymentId === undefined;
    const left = unpaid.find(isIt);
    return left ? ['unpaid', left] : [paid.some(isIt) ? 'paid' : 'gone'];
  };

  /** Banks that pay fast say themselves whether they have. */
  const fastId = step === 'paying' && opened?.channel === 'banks' ? paymentId : undefined;
  const canAsk = !isGuest || fastId !== undefined;

  const check = () => {
    lastRequest.current += 1;
    const request = lastRequest.current;
    // An older answer could let the buyer pay what is paid by now.
    const settle = (event: PaymentEvent, found?: Partial<PaymentState>) => {
      if (request === lastRequest.current) {
        const answer = event === 'lost' || event === 'unpaid' ? event : undefined;
        move(event, {...found, isAsking: false, answer});
      }
    };
    const onFailure = () => settle('lost');
    if (fastId !== undefined) {
      dispatch(
        paymentGatewayActions.getQrPaymentStatusRequest({
          paymentId: fastId,
          onSuccess: ({isPaid}) => settle(isPaid ? 'paid' : 'unpaid'),
          onFailure,
        }),
      );
      return;
    }
    dispatch(
      paymentInvoiceActions.checkPaymentsRequest({
        orderId,
        secret,
        onSuccess: invoices => {
          const [event, found] = findInvoice(invoices);
          settle(event, found && {invoice: found});
        },
        onFailure,
      }),
    );
  };

  /** The buyer waits for the answer. */
  const ask = () => {
    setState(before => ({...before, isAsking: true}));
    check();
  };

  const open = ({id, hash, paymentButton, credit_limits}: OrderPayment) => {
    // After a reload nobody knows which line the buyer had chosen.
    const isLineMissing = toList(credit_limits).length > 1 && !contactNumber;
    if (!hash || isLineMissing) {
      move(hash ? 'gone' : 'lost');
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
          const isFast = !!isSBP || type === 'sbp';
          const channel = getChannel(isFast, type === 'sber_pay' ? bankInvoiceId : undefined);
          if (getPaymentLink(gateway) || channel === 'kit') {
            move('opened', {opened: {channel, gateway}, answer: undefined});
          } else {
            move('lost');
          }
        },
        onFailure: () => move('lost'),
      }),
    );
  };

  const checkNow = useEffectEvent(check);
  const work = useEffectEvent(() => {
    if (step === 'asking' && invoice) {
      open(invoice);
    }
    if (step === 'confirming') {
      // What was asked before the bank was done says nothing now.
      lastRequest.current += 1;
    }
    const pause = !canAsk || (step === 'paying' && !returns) ? undefined : PAUSES[step];
    return pause === undefined ? undefined : setTimeout(() => checkNow(), pause);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step has its work, once; who comes back begins no other
  useEffect(() => {
    const timer = work();
    return () => clearTimeout(timer);
  }, [step, returns]);

  useOnForeground(() => {
    if (canAsk && (step === 'unconfirmed' || step === 'paying')) {
      ask();
      setReturns(returns + 1);
    }
  });

  return {...state, move, ask};
};
