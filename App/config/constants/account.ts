import {table} from './table';

export const account = {
  captchaType: {y: 'yandex', g: 'google'},
  welcomeTitle: 'Добро пожаловать!',
  welcomeDescription:
    'Вы успешно создали аккаунт! Добавляйте товары в избранное, оставляйте отзывы, следите за акциями и скидками. Удачных покупок!',
  alertWaitingListText: 'Чтобы добавить товар в лист ожидания, войдите или зарегистрируйтесь',
  bonusStubText: 'Получайте бонусы за\u00a0покупки и\u00a0тратьте их\u00a0на\u00a0новые заказы!',
  /** Social sign-in buttons. Buttons with `isIcon` have no text. */
  socialIcons: table({
    vk: {icon: 'VK', accessibility: 'Авторизация через Вконтакте', isIcon: true},
    mailru: {icon: 'MailRu', accessibility: 'Авторизация через Mail.ru', isIcon: true},
    odnoklassniki: {
      icon: 'Odnoklassniki',
      accessibility: 'Авторизация через Одноклассники',
      isIcon: true,
    },
    yandex: {icon: 'Yandex', accessibility: 'Авторизация через Яндекс', isIcon: true},
    sberid: {
      icon: 'SberID',
      accessibility: 'Войти по СберБизнес ID',
      text: 'Войти по СберБизнес ID',
    },
    mts: {icon: 'MTS', accessibility: 'Войти по МТС ID', prefix: 'ВОЙТИ С', text: 'ID'},
    tinkoff: {icon: 'TinkoffID', accessibility: 'Войти с Tinkoff', prefix: 'Войти с'},
  }),
  emptyIdfa: '00000000-0000-0000-0000-000000000000',
  adTrackingStatus: {
    denied: 'denied',
    authorized: 'authorized',
    restricted: 'restricted',
    not_determined: 'not-determined',
  },
  permissionTypes: {onBoardingPush: 'onBoardingPush', onBoardingTracking: 'onBoardingTracking'},
} as const;
