/*
 * Shows PaymentCheck for one shared invoice: unpaid, with the SBP flag, with a preset payment
 * button and already paid.
 */
import {PaymentCheck} from 'App/components/payment/PaymentCheck';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'PaymentCheck'} satisfies StoryFile;

const INVOICE = {id: 1, hash: 'h', name: 'СЧТ-1042', sum: 12450.5};

export const Unpaid = () => <PaymentCheck item={INVOICE} onPay={action('onPay')} />;
export const Fast = () => <PaymentCheck item={INVOICE} onPay={action('onPay')} isSBP />;
/**
 * The spread makes a copy with paymentButton added, so INVOICE stays unchanged for the other
 * stories.
 */
export const WithoutCredit = () => (
  <PaymentCheck item={{...INVOICE, paymentButton: {type: 'sber_green'}}} />
);
export const Paid = () => <PaymentCheck item={INVOICE} isPaid />;
