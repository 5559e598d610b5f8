import type {JPPurchase} from 'App/api/records/jp';
import type {UserRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/coerce';
import type {NewOrder} from 'App/store/order/choices';
import {upperFirst} from 'es-toolkit/string/upperFirst';
import {getOrderType} from './orderType';

type Buyer = Pick<UserRecord, 'email' | 'phone' | 'name' | 'person_type'>;

/**
 * Returns the initial values of the checkout. Pass `purchase` if an organiser orders for the
 * participants of a joint purchase.
 */
export const getOrderData = (user?: Maybe<Buyer>, purchase?: Maybe<JPPurchase>): NewOrder => {
  const requests = purchase?.jp_purchase_selected_orders ?? [];
  const jp_requests = requests.map(({order_id}) => order_id).join(',');
  return {
    type: getOrderType({jp_requests}, user),
    contact_email: user?.email || '',
    contact_phone: user?.phone || '',
    contact_name: user?.name || '',
    person_type: user?.person_type || Constants.personTypes.privatePerson.id,
    ...(jp_requests && {jp_requests}),
  };
};

/** Designs of the payment button, as the server names them. */
export const IOrderPaymentV2PaymentButtonTypeEnum = {
  Default: 'default',
  SberGreen: 'sber_green',
  SberMulti: 'sber_multi',
  Sbp: 'sbp',
  SberCredit: 'sber_credit',
  SberInstallment: 'sber_installment',
  YandexSplit: 'yandex_split',
  Dolyami: 'dolyami',
  Podeli: 'podeli',
  YandexPay: 'yandex_pay',
  SberSplit: 'sber_split',
  Plait: 'plait',
  SberPay: 'sber_pay',
  TPay: 't_pay',
} as const;

export type PaymentButtonType =
  (typeof IOrderPaymentV2PaymentButtonTypeEnum)[keyof typeof IOrderPaymentV2PaymentButtonTypeEnum];

export const getOrderButtonTypeByPaymentId = (paymentId: Maybe<number>): PaymentButtonType => {
  const types: Record<string, PaymentButtonType> = IOrderPaymentV2PaymentButtonTypeEnum;
  const [key = 'default'] =
    Object.entries(Constants.paymentTypes).find(([, id]) => id === paymentId) ?? [];
  // The keys of `paymentTypes` match those of the designs, apart from the first letter.
  return types[upperFirst(key)] ?? 'default';
};
