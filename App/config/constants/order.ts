import {table} from './table';

export const order = {
  orderTypes: {
    guest: 'guest-order',
    user: 'user-order',
    /** Request from a buyer to the organiser of a joint purchase. */
    jpOrganizer: 'jp-request',
    /** Order that an organiser places for the participants. */
    jpOrder: 'jp-order',
  },
  orderStepTabs: {
    delivery: {text: 'Доставка', pageType: 'delivery_type'},
    info: {text: 'Данные', pageType: 'recipient_data'},
    payment: {text: 'Оплата', pageType: 'payment_type'},
    details: {text: 'Проверка', pageType: 'order_data'},
  },
  /** Titles of the buttons that open these checkout steps. */
  nextStepText: {
    info: 'Перейти к данным получателя',
    payment: 'Перейти к способам оплаты',
    details: 'Проверить детали заказа',
  },
  /** Fields of other checkout steps. Their errors don't stop the user at the recipient's data. */
  noErrorsForInfoScreen: [
    'settlement_id',
    'paymentTypeId',
    'is_pin_code_required',
    'pin_code',
    'is_pin_code_employee_required',
    'promo_code',
  ] as readonly string[],
  pinCode: {decline: 'decline', delay: 'delay', limit: 'limit'},
  /** Seconds until the user can request another code. */
  pinCodeTimer: 60,
  personTypes: table({
    privatePerson: {id: 1, name: 'Физ. лицо', includeType: 4},
    legalEntity: {id: 2, name: 'Юр. лицо', includeType: 3, type: 'LEGAL'},
    business: {id: 3, name: 'ИП', type: 'INDIVIDUAL'},
    selfEmployed: {id: 4, name: 'Я зарегистрирован(-а) как самозанятое лицо'},
  }),
} as const;
