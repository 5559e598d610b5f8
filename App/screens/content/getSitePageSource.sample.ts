import {webViewHeaders} from 'App/config/AppConfig';
import {getHost, isOwnUrl} from 'App/helpers/navigation/links';
import type {getSitePageSource as getRealPage} from './getSitePageSource';

type Text = [title: string, content: string];

const toAnswers = (answers: Record<string, string>) =>
  Object.entries(answers)
    .map(
      ([question, answer]) => `<details><summary>${question}</summary><p>${answer}</p></details>`,
    )
    .join('');

/** Pages of the sample shop's website, by path. */
const TEXTS: Record<string, Text> = {
  '/info/': [
    'Ответы на частые вопросы',
    toAnswers({
      'Как сделать заказ?':
        'Положите товары в корзину, нажмите «Оформить» и выберите, куда их привезти и как заплатить.',
      'Когда привезут?':
        'День доставки виден на странице товара и при оформлении. Когда заказ будет готов, придёт уведомление.',
      'Сколько хранится заказ в пункте выдачи?':
        'Четырнадцать дней. Не успеваете — напишите в чат, и мы продлим срок.',
      'Можно ли изменить заказ?':
        'Пока его собирают, в него можно добавить товары. Отменить заказ можно на его странице.',
      'Как вернуть товар?':
        'Откройте «Возвраты товаров» в профиле, выберите заказ и расскажите, что не так.',
      'Что такое бонусы?':
        'Один бонус — один рубль. Они приходят после получения заказа и уменьшают сумму следующего.',
    }),
  ],
  '/kontakty/': [
    'Контакты',
    `<p><b>Телефон</b><br><a href="tel:88000000000">8 800 000-00-00</a><br>Каждый день, с 7:00 до 22:00 по Екатеринбургу</p>
    <p><b>Почта</b><br><a href="mailto:help@tavimart.ru">help@tavimart.ru</a></p>
    <p><b>Гипермаркет Тавимарт</b><br>Екатеринбург, ул. Складская, 12<br>Ежедневно с 9:00 до 22:00</p>
    <p>Быстрее всего мы отвечаем в чате: он открывается из профиля.</p>`,
  ],
  '/app/': [
    'Приложение Тавимарт',
    '<p>У вас последняя версия. Новые появляются в магазине приложений вашего телефона.</p>',
  ],
  '/info/poluchenie_tovara/': [
    'Как получить заказ',
    `<ol><li>Дождитесь уведомления о том, что заказ готов.</li>
    <li>Откройте его в приложении и покажите код сотруднику.</li>
    <li>Проверьте товары на месте: что не подошло, можно сразу вернуть.</li></ol>`,
  ],
  '/info/sborka/': [
    'Сборка мебели',
    `<p>Мастер приедет в удобный для вас день и соберёт мебель за один визит.</p>
    <ul><li>Стоимость — 10 % от цены мебели, но не меньше 990 ₽.</li>
    <li>Сборку можно заказать вместе с доставкой курьером.</li><li>Гарантия на работу мастера — год.</li></ul>`,
  ],
  '/info/vozvrat/': [
    'Возврат товара',
    `<p>Товар, который не подошёл, можно вернуть в течение 14 дней, если им не пользовались и упаковка цела.</p>
    <p>Если товар пришёл с браком, приложите фотографии: так мы ответим быстрее, обычно за один день.</p>
    <p>Деньги возвращаются туда, откуда пришли, или на счёт, который вы укажете.</p>`,
  ],
  '/pages/refund/': [
    'Когда вернутся деньги',
    `<ul><li>На карту — за 1–5 дней.</li><li>Через Систему быстрых платежей — в тот же день.</li>
    <li>На счёт организации — за 3–10 дней.</li></ul><p>Если прошло больше, напишите на claims@tavimart.ru.</p>`,
  ],
  '/info/nabory/': [
    'Товары в наборах',
    `<p>Мелочи вроде карандашей и губок продаются по несколько штук. Цена указана за одну штуку.</p>
    <p>Кнопка «+» сразу добавляет в корзину следующий набор.</p>`,
  ],
  '/info/oplata/oplatavkredit/': [
    'Кредит и рассрочка',
    `<p>Товары дороже 3 000 ₽ можно оплатить частями.</p>
    <ul><li><b>Рассрочка</b> — на 6 месяцев, без переплаты.</li><li><b>Кредит</b> — до 24 месяцев, ставку назовёт банк.</li></ul>
    <p>Заявка заполняется после оформления заказа. Банк отвечает за несколько минут.</p>`,
  ],
  '/info/oplata/otsrochka/': [
    'Отсрочка для организаций',
    `<p>ИП и организации могут заплатить через 30 дней после получения заказа.</p>
    <p>Заказ должен быть не меньше 10 000 ₽. Первую отсрочку согласует ваш менеджер.</p>`,
  ],
  '/info/oplata/split/': [
    'Оплата частями',
    `<p>Четверть суммы — сегодня, остальное — тремя равными частями раз в две недели.</p>
    <p>Переплаты нет. О каждом платеже напомнит сообщение.</p>`,
  ],
  '/info/oplata/podeli/': [
    'Оплата частями',
    `<p>Сумма делится на четыре равные части: первая сегодня, остальные раз в две недели.</p>
    <p>Переплаты нет. Заплатить раньше можно в любой день.</p>`,
  ],
  '/user-agreement/': [
    'Пользовательское соглашение',
    `<p>Это соглашение объясняет, как вы и Тавимарт пользуетесь приложением.</p>
    <ol><li>Чтобы сделать заказ, укажите настоящие имя и телефон.</li>
    <li>Цена товара та, что указана в корзине в момент оформления.</li>
    <li>Заказ считается принятым, когда у него появился номер.</li>
    <li>Отказаться от заказа можно в любой момент до получения.</li>
    <li>В отзывах нельзя никого оскорблять и раскрывать чужие данные.</li></ol>`,
  ],
  '/privacy-policy/': [
    'Политика конфиденциальности',
    `<p>Мы храним только то, без чего заказ не привезти: имя, телефон, почту, адреса и историю заказов.</p>
    <ul><li>Адрес и телефон видит служба, которая доставляет заказ.</li>
    <li>Номер карты знает только банк.</li><li>Удалить аккаунт и все данные можно в разделе «Личные данные».</li></ul>`,
  ],
  '/agreement/offer/': [
    'Согласие на обработку данных',
    `<p>Вы разрешаете Тавимарт хранить ваши имя, телефон, почту и адреса, чтобы принимать и доставлять заказы.</p>
    <p>Согласие действует, пока у вас есть аккаунт. Отозвать его можно письмом на help@tavimart.ru.</p>`,
  ],
};

const getText = (address: string): Text => {
  if (!isOwnUrl(address)) {
    return ['Другой сайт', `<p>Здесь откроется ${getHost(address)}.</p>`];
  }
  const path = address.replace(/^https?:\/\/[^/]+|[?#].*$/g, '').replace(/\/?$/, '/');
  return TEXTS[path] ?? ['Такой страницы нет', '<p>Возможно, она переехала. Вернитесь назад.</p>'];
};

/** Domains that end with ".example" are reserved, so no real site can be there. */
const isInvented = (address: string) => getHost(address).endsWith('.example');

/** The sample shop has no website, so this function generates its pages. */
export const getSitePageSource: typeof getRealPage = ({address, method, isDarkMode}) => {
  if (!isOwnUrl(address) && !isInvented(address)) {
    // `getSitePageSource.ts` can't be called here: builds with the sample shop replace it with this file.
    return {uri: address, method, headers: webViewHeaders};
  }
  const [title, content] = getText(address);
  const [background, color, card, link] = isDarkMode
    ? ['#1b1d23', '#fff', '#272a31', '#a9c8ff']
    : ['#fff', '#1b1d23', '#f5f6f8', '#2b6bf3'];
  return {
    baseUrl: address,
    html: `<!doctype html><html lang="ru"><meta charset="utf-8">
      <meta name="viewport" content="width=device-width, initial-scale=1">
      <title>${title}</title>
      <style>
        body {max-width: 640px; margin: 0 auto; padding: 8px 16px 48px; font: 16px/24px system-ui, sans-serif; background: ${background}; color: ${color}}
        h1 {margin: 16px 0; font-size: 24px; line-height: 32px}
        ol, ul {padding-left: 24px}
        li {margin-bottom: 8px}
        a {color: ${link}}
        details {margin-top: 8px; padding: 0 16px; border-radius: 8px; background: ${card}}
        summary {padding: 12px 0; font-weight: 600; cursor: pointer}
        details p {margin: 0; padding-bottom: 16px}
      </style>
      <h1>${title}</h1>
      ${content}`,
  };
};
