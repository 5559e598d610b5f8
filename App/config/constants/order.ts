import {table} from './table';

export const order = {
  orderTypes: {
    guest: 'guest-order',
    user: 'user-order',
    jpOrganizer: 'jp-request',
    jpOrder: 'jp-order',
  },
  orderStepTabs: {
    delivery: {text: 'Доставка', screen: 'OrderDeliveryStep', pageType: 'delivery_type', step: 0},
    info: {text: 'Данные', screen: 'OrderInfoStep', pageType: 'recipient_data', step: 1},
    payment: {text: 'Оплата', screen: 'OrderPaymentStep', pageType: 'payment_type', step: 2},
    details: {text: 'Проверка', screen: 'OrderDetailsStep', pageType: 'order_data', step: 3},
  },
  /** Titles of the buttons that lead to a step. */
  nextStepText: {
    info: 'Перейти к данным получателя',
    payment: 'Перейти к способам оплаты',
    details: 'Проверить детали заказа',
  },
  noErrorsForInfoScreen: [
    'settlement_id',
    'paymentTypeId',
    'is_pin_code_required',
    'pin_code',
    'is_pin_code_employee_required',
  ] as readonly string[],
  pinCode: {decline: 'decline', delay: 'delay', limit: 'limit'},
  /** Seconds before another code can be asked for. */
  pinCodeTimer: 60,
  /** In this order: the switch of the checkout shows the first two. */
  personTypes: table({
    privatePerson: {id: 1, name: 'Физ. лицо', includeType: 4},
    legalEntity: {id: 2, name: 'Юр. лицо', includeType: 3, type: 'LEGAL'},
    business: {id: 3, name: 'ИП', type: 'INDIVIDUAL'},
    selfEmployed: {id: 4, name: 'Я зарегистрирован(-а) как самозанятое лицо'},
  }),
} as const;
