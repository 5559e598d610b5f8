import {Constants} from 'App/config/Constants';
import {formatDate} from 'App/helpers/dates/dates';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {selectPayment} from 'App/store/order/paymentChoices';
import {Colors} from 'App/theme/Colors';
import dayjs from 'dayjs';
import {SplitFrame} from './SplitFrame';
import {SplitParts} from './SplitParts';

const PAYMENTS = 4;

const WEEKS_BETWEEN_PAYMENTS = 2;

const writeFromToday = (weeks: number) =>
  weeks ? formatDate(dayjs().add(weeks, 'week'), 'D MMM') : 'Сегодня';

/**
 * Writes a date as the number of weeks after the receipt of the order, because the day of the
 * receipt isn't known yet.
 */
const writeFromReceipt = (weeks: number) => (weeks ? `+${weeks} нед.` : 'Получение');

/** Estimates the payments. The service shows the exact schedule only during the payment itself. */
const getParts = (sum: number, isUponReceipt: boolean) => {
  const roundedSum = Math.ceil(sum);
  const part = Math.floor(roundedSum / PAYMENTS);
  const writeDate = isUponReceipt ? writeFromReceipt : writeFromToday;
  return Array.from({length: PAYMENTS}, (_, index) => ({
    date: writeDate(index * WEEKS_BETWEEN_PAYMENTS),
    // The first payment includes the remainder of the division.
    amount: index ? part : roundedSum - part * (PAYMENTS - 1),
    currencyGrapheme: Constants.currencyRUB.grapheme,
  }));
};

export const YandexSplit = ({sum = 0}: {sum?: number}) => {
  const isDarkMode = useIsDarkMode();
  // With postpayment, the first part is due when the user receives the order.
  const isUponReceipt = useAppSelector(state => !!selectPayment(state).postPaymentId);
  const [background, later] = isDarkMode
    ? [Colors.yandexSplitDark, Colors.grey54]
    : [Colors.yandexSplitGray, Colors.grey24];
  return (
    <SplitFrame
      notice={'Примерный график, точный будет при\u00a0оформлении'}
      style={{backgroundColor: background}}
    >
      <SplitParts parts={getParts(sum, isUponReceipt)} colors={[Colors.malachite, later]} />
    </SplitFrame>
  );
};
