import {getAgreementsWithKey} from 'App/helpers/user/agreements';
import type {NewOrder} from 'App/store/order/choices';
import {getOrderButtonTypeByPaymentId, getOrderData} from './orders';

const user = {name: 'Анна', phone: '+7', person_type: 4};

it.each<[string, Parameters<typeof getOrderData>, NewOrder]>([
  ['a guest', [], {type: 'guest-order', contact_name: '', person_type: 1}],
  [
    'a signed-in user',
    [user],
    {type: 'user-order', contact_name: 'Анна', contact_email: '', person_type: 4},
  ],
  [
    'an organiser',
    [user, {id: 8, jp_purchase_selected_orders: [{order_id: 1}, {order_id: 2}]}],
    {type: 'jp-order', jp_requests: '1,2'},
  ],
])('sets the initial values of the checkout for %s', (_, args, draft) => {
  expect(getOrderData(...args)).toMatchObject(draft);
});

it.each([
  [13, 'sber_installment'],
  [15, 'sbp'],
  [26, 't_pay'],
  [2, 'default'],
  [27, 'default'],
  [null, 'default'],
  [99, 'default'],
])('payment type %p has the payment button "%s"', (id, type) => {
  expect(getOrderButtonTypeByPaymentId(id)).toBe(type);
});

it('sends consents with the field names of the sign-up form', () => {
  const agreements = {
    isSubscribedNotification: true,
    isSubscribedBusiness: false,
    personalData: true,
  };
  expect(getAgreementsWithKey(agreements)).toEqual({
    isSubscribedForNewsletter: 1,
    isWholesaleBuyer: 0,
    personalData: 1,
  });
  expect(getAgreementsWithKey(agreements, true)).toEqual({
    is_subscribed_for_newsletter: 1,
    is_wholesale_buyer: 0,
    personal_data: 1,
  });
  expect(getAgreementsWithKey(null)).toEqual({});
});
