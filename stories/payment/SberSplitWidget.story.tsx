/*
 * Shows SberSplit with three instalment plans that differ in length, payment size and fee.
 */
import {SberSplit} from 'App/components/payment/splits/SberSplit';
import type {StoryFile} from '../helpers/story';

export default {title: 'SberSplitWidget'} satisfies StoryFile;

/**
 * amount is the size of one payment and amountDescription its interval; each date becomes one
 * entry in parts, so the number of dates sets the number of payments.
 */
const toPeriod = (
  name: string,
  amount: number,
  amountDescription: string,
  fee: string,
  dates: string[],
) => ({
  name,
  amount,
  amountDescription,
  fee,
  currencyGrapheme: '₽',
  parts: dates.map(date => ({date})),
});

const FOUR_MONTHS = ['3 дек', '3 янв', '3 февр', '3 мар'];

/**
 * The six-month plan copies FOUR_MONTHS and appends two dates, which leaves the shared array
 * unchanged.
 */
export const Regular = () => (
  <SberSplit
    info={{
      notice: 'Примерный график, точный будет при\u00a0оформлении',
      periods: [
        toPeriod('2 мес', 598, 'в 2 нед.', '+ 113₽ комиссии', [
          '3 дек',
          '17 дек',
          '31 дек',
          '14 янв',
        ]),
        toPeriod('4 мес', 649, 'в мес.', '+ 317₽ комиссии', FOUR_MONTHS),
        toPeriod('6 мес', 444, 'в мес.', '+ 385₽ комиссии', [...FOUR_MONTHS, '3 апр', '3 мая']),
      ],
    }}
  />
);
export const Dark = Regular;
