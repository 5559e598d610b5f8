import type {OrderRecord} from 'App/api/records/order';
import type {CheckoutStep} from 'App/screens/order/steps/checkoutSteps';
import {isErrorOfField} from 'App/store/draft';

type Place = [step: CheckoutStep | 'cart', field: string];

/**
 * Page on which the user can fix an error of each order field. Null if neither a checkout step nor
 * the cart contains the field.
 */
const PLACES: Record<keyof OrderRecord, Place | null> = {
  deliveryTypeId: ['delivery', 'способ получения'],
  pickup_point_id: ['delivery', 'пункт выдачи'],
  userDeliveryAddress: ['delivery', 'адрес'],
  international_form: ['delivery', 'адрес'],
  kladr_full_address: ['delivery', 'адрес'],
  delivery_kladr_id: ['delivery', 'адрес'],
  addressManager: ['delivery', 'адрес'],
  dadata_info: ['delivery', 'адрес'],
  settlement_id: ['delivery', 'город'],
  delivery_dates: ['delivery', 'дата'],
  is_express: ['delivery', 'дата'],
  jp_purchase_id: ['delivery', 'организатор'],
  jp_delivery_pickup_id: ['delivery', 'организатор'],
  jp_delivery_address_id: ['delivery', 'организатор'],
  jp_delivery_pickup_address: ['delivery', 'организатор'],

  contact_name: ['info', 'ФИО'],
  contact_phone: ['info', 'телефон'],
  contact_email: ['info', 'e-mail'],
  person_type: ['info', 'статус'],
  legalEntity: ['info', 'организация'],
  notify_before: ['info', 'звонок курьера'],

  paymentTypeId: ['payment', 'способ оплаты'],
  postPaymentId: ['payment', 'способ оплаты'],
  card_data: ['payment', 'карта'],
  need_save_card: ['payment', 'карта'],

  promo_code: ['details', 'промокод'],
  bonus: ['details', 'бонусы'],
  comment: ['details', 'комментарий'],
  agreements: ['details', 'согласия'],

  remote_order: ['cart', 'товары'],

  type: null,
  re_ordering_id: null,
  jp_requests: null,
  replaceDeliveryName: null,
  approximate_date_text: null,
  canDeliveryReadyItems: null,
  badge_info: null,
  pin_code: null,
  check_ready: null,
};

/** Pages for errors that the server reports under names other than the order's fields. */
const OTHER_PLACES: Record<string, Place> = {
  'legalEntity.inn': ['info', 'ИНН'],
  'legalEntity.ogrn': ['info', 'ОГРН'],
  'legalEntity.legal_address': ['info', 'юридический адрес'],
  phone: ['info', 'телефон'],
  email: ['info', 'e-mail'],
  settlementId: ['delivery', 'город'],
  payment_type_id: ['payment', 'способ оплаты'],
  subtotal: ['cart', 'сумма'],
  cart: ['cart', 'товары'],
  items: ['cart', 'товары'],
};

/**
 * Returns where the user can fix an error. Searches `OTHER_PLACES` first, because it has separate
 * entries for parts of the fields in `PLACES`.
 */
export const findErrorStep = (name: string) =>
  Object.entries({...OTHER_PLACES, ...PLACES}).find(([field]) => isErrorOfField(field, name))?.[1];
