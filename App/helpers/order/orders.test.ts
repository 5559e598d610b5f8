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
  ['instalments', 'sber_installment', 13],
  ['a fast payment', 'sbp', 15],
  ["a bank's app", 't_pay', 26],
  ['cash', 'default', 2],
  ['a payment after delivery', 'default', 27],
  ['no payment method', 'default', null],
  ['an unknown payment method', 'default', 99],
])('the payment button for %s has the design "%s"', (_, design, paymentId) => {
  expect(getOrderButtonTypeByPaymentId(paymentId)).toBe(design);
});

it("the user's consents get the server's field names, in camel case or snake case", () => {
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
