import {Constants} from 'App/config/Constants';
import {formatDate} from 'App/helpers/dates/dates';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import dayjs from 'dayjs';
import {SplitFrame} from './SplitFrame';
import {SplitParts} from './SplitParts';

const PAYMENTS = 4;

/** The service tells its schedule only while one pays. Until then it divides as it mostly does: a part each fortnight. */
const getParts = (sum: number) => {
  const whole = Math.ceil(sum);
  const part = Math.floor(whole / PAYMENTS);
  return Array.from({length: PAYMENTS}, (_, index) => ({
    date: index ? formatDate(dayjs().add(index * 2, 'week'), 'D MMM') : 'Сегодня',
    amount: index ? part : whole - part * (PAYMENTS - 1),
    currencyGrapheme: Constants.currencyRUB.grapheme,
  }));
};

export const YandexSplit = ({sum = 0}: {sum?: number}) => {
  const isDarkMode = useIsDarkMode();
  const [ground, later] = isDarkMode
    ? [Colors.yandexSplitDark, Colors.grey54]
    : [Colors.yandexSplitGray, Colors.grey24];
  return (
    <SplitFrame
      notice={'Примерный график, точный будет при\u00a0оформлении'}
      style={{backgroundColor: ground}}
    >
      <SplitParts parts={getParts(sum)} colors={[Colors.malachite, later]} />
    </SplitFrame>
  );
};
