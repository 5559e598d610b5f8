/*
 * Renders PaymentTypeOption with payment methods of growing detail, from a bare name to badges, a
 * gradient background and a message with a link. A story hands a payment type and an icon to show,
 * which merges the two and attaches the press handlers.
 */
import type {PaymentType} from 'App/api/records/payment';
import {PaymentTypeOption} from 'App/components/payment/PaymentTypeOption';
import {toRawUri} from 'App/fixtures/shop/pictures';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PaymentTypeOption', args: storyStyles.marginHorizontal} satisfies StoryFile;

/**
 * Icons are converted to URI strings once, when the module loads, because show and the badges take
 * strings and not image modules.
 */
const card = toRawUri(require('App/Images/payments/card.svg'));
const cash = toRawUri(require('App/Images/payments/cash.svg'));
const split = toRawUri(require('App/Images/payments/split.svg'));
const wallet = toRawUri(require('App/Images/payments/wallet.svg'));

/**
 * The icon fields come after the spread, so they win over icons inside type, and light and dark
 * get the same image.
 */
const show =
  (type: PaymentType, iconUrl: string, isSelected = false) =>
  () => (
    <PaymentTypeOption
      paymentType={{...type, iconUrl, iconUrlDark: iconUrl}}
      isSelected={isSelected}
      onPress={action('onPress')}
      onPressSignIn={action('onPressSignIn')}
    />
  );

/**
 * Carries no text of its own: one story adds it in a spread, another uses the object as it is to
 * get a badge without text.
 */
const LATER = {
  color: '#E4F1F9',
  colorText: '#1B5FA8',
  startIcon: wallet,
  tooltip: 'При выборе постоплаты деньги спишутся после получения заказа',
  tooltipHeader: 'Есть постоплата',
};
const CASHBACK = {
  color: '#FEEBEA',
  colorText: '#7A22B3',
  startIcon: wallet,
  text: 'Кешбэк 5%',
  tooltip: 'Оплачивайте через Яндекс Пэй любой картой и получайте 5% кешбэка баллами Плюса',
  tooltipHeader: 'Кешбэк',
};
const YANDEX_PAY = {
  id: 18,
  name: 'Яндекс Пэй',
  additional_info: {message: 'Баллами Плюса'},
};

export const _PaymentTypeOption = show({id: 9, name: 'Apple Pay'}, card);
export const PaymentTypeOptionCheckedType = show(
  {id: 2, name: 'При получении наличными'},
  cash,
  true,
);
export const PaymentTypeOptionWithBadge = show(
  {id: 7, name: 'Подели', badge: {color: '#DB2A2F', text: 'Скидка 10%'}},
  split,
);
/**
 * Only LATER needs text added here, since CASHBACK already brings its own.
 */
export const PaymentTypeOptionWithBadges = show(
  {...YANDEX_PAY, badges: [{...LATER, text: 'Есть постоплата'}, CASHBACK]},
  wallet,
);
export const PaymentTypeOptionWithBadgesWithoutText = show(
  {...YANDEX_PAY, badges: [LATER, CASHBACK]},
  wallet,
);
/**
 * The names in braces must match the keys of placeholders. With both filled in, the message reads
 * "0 ₽ сегодня, без переплат, просто дополнительный текст", and only the first insert has a
 * colour. Both gradient points have y 0, so the colours change horizontally, with opacity rising
 * from 0 to 0.12.
 */
export const PaymentTypeOptionGradientBackground = show(
  {
    id: 16,
    name: 'Яндекс Сплит',
    iconInTitleUrl: split,
    additional_info: {
      message: '0 ₽ сегодня, {text}, {text2}',
      placeholders: {
        text: {type: 'colored-text', color: '#0A8466', text: 'без переплат'},
        text2: {text: 'просто дополнительный текст'},
      },
    },
    appBackground: {
      colors: [
        'rgba(32, 147, 65, 0)',
        'rgba(45, 179, 79, 0.0432)',
        'rgba(59, 211, 94, 0.12)',
        'rgba(71, 241, 108, 0.12)',
      ],
      start: {x: 0.3, y: 0},
      end: {x: 1.5, y: 0},
    },
  },
  split,
);
/**
 * The {link} token marks where linkText belongs, so the first line reads "Войдите по СберБизнес
 * ID," and the second follows the line break.
 */
export const PaymentTypeOptionSber = show(
  {
    id: 13,
    name: 'Оплата в кредит',
    sberbank: {message: '{link},\nчтобы увидеть условия', linkText: 'Войдите по СберБизнес ID'},
  },
  split,
);
