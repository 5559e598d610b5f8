/*
 * Shows PodeliSplit for a sum of 12000 with three payment plans.
 */
import {PodeliSplit} from 'App/components/payment/splits/PodeliSplit';
import {Constants} from 'App/config/Constants';
import type {StoryFile} from '../helpers/story';

export default {title: 'PodeliSplit'} satisfies StoryFile;

/**
 * paymentsCount covers the payments after the first, so "4 платежа" goes with "3 платежа": 3000 +
 * 3 × 3000 = 12000. Counts arrive as finished text, so the caller must pick the right Russian
 * plural.
 */
const toPlan = (text: string, firstAmount: string, amount: string, paymentsCount: string) => ({
  text,
  firstAmount,
  amount,
  paymentsCount,
  currencyGrapheme: '₽',
});

export const Regular = () => (
  <PodeliSplit
    sum={12000}
    info={{
      notice: 'Примерный график, точный будет при\u00a0оформлении',
      link: `${Constants.domainName}/info/oplata/podeli/`,
      paymentsInfo: 'далее раз в 2 недели',
      options: [
        toPlan('4 платежа', '3000', '3000', '3 платежа'),
        toPlan('6 платежей', '2000', '2000', '5 платежей'),
        toPlan('10 платежей', '1200', '1199', '9 платежей'),
      ],
    }}
  />
);
export const Dark = Regular;
