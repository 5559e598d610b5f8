import type {CheckoutStep} from 'App/screens/order/steps/checkoutSteps';
import {covers} from 'App/store/draft';

type Place = {step: CheckoutStep | 'cart'; field: string};

/** Where the buyer mends what the server holds against his order. The first that covers an error counts. */
const PLACES: Record<CheckoutStep | 'cart', Record<string, string>> = {
  delivery: {
    deliveryTypeId: 'способ получения',
    pickup_point_id: 'пункт выдачи',
    delivery_dates: 'дата',
    userDeliveryAddress: 'адрес',
    international_form: 'адрес',
    kladr_full_address: 'адрес',
    settlement_id: 'город',
    jp_purchase_id: 'организатор',
  },
  info: {
    contact_name: 'ФИО',
    contact_phone: 'телефон',
    phone: 'телефон',
    contact_email: 'e-mail',
    email: 'e-mail',
    person_type: 'статус',
    'legalEntity.inn': 'ИНН',
    'legalEntity.ogrn': 'ОГРН',
    'legalEntity.legal_address': 'юридический адрес',
    legalEntity: 'организация',
  },
  payment: {
    paymentTypeId: 'способ оплаты',
    payment_type_id: 'способ оплаты',
    card_data: 'карта',
  },
  details: {comment: 'комментарий', agreements: 'согласия'},
  cart: {subtotal: 'сумма', cart: 'товары', items: 'товары'},
};

export const findPlace = (name: string): Place | undefined => {
  for (const [step, fields] of Object.entries(PLACES)) {
    const found = Object.keys(fields).find(field => covers(field, name));
    if (found) {
      return {step: step as Place['step'], field: fields[found] ?? ''};
    }
  }
  return undefined;
};
