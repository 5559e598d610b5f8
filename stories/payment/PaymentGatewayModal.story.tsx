import {PaymentGatewayModal} from 'App/components/payment/PaymentGatewayModal';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PaymentGatewayModal', args: storyStyles.flex} satisfies StoryFile;

const BANKS = [
  'Пример Банк',
  'Первый речной',
  'Банк «Сосна»',
  'Городской',
  'Северный ветер',
  'Банк «Маяк»',
  'Янтарь',
  'Степной',
  'Заречье',
  'Банк «Компас»',
  'Полюс',
].map((bankName, index) => ({
  bankName,
  logoURL: '',
  link: `bank1000000001${index + 10}://qr/AS10?type=02&sum=42300&cur=RUB`,
}));

export const WithoutSearch = () => <PaymentGatewayModal banks={BANKS.slice(0, 3)} />;
export const WithSearch = () => <PaymentGatewayModal banks={BANKS} />;
