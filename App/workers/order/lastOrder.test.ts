import type {LastOrderData} from 'App/api/records/user';
import {getLastOrderPatch} from './lastOrder';

const checkout = {settlementId: 7, shouldResetOrder: false, hasCounterparty: true};
const pickup = {settlement_id: 7, delivery_type_id: 10, payment_type_id: 1, pickup_point_id: 5};
const home = {settlement_id: 7, delivery_type_id: 3, payment_type_id: 999};
const address = {street: 'Мира', flat_num: '5'};

test.each<{
  title: string;
  last: LastOrderData;
  changes?: Partial<Parameters<typeof getLastOrderPatch>[1]>;
  order?: object;
}>([
  {
    title: 'copies the pickup point',
    last: pickup,
    order: {deliveryTypeId: 10, paymentTypeId: 1, pickup_point_id: 5},
  },
  {
    title: "doesn't copy the delivery if a manager arranged it",
    last: {...pickup, delivery_type_id: 5},
    order: {deliveryTypeId: null, paymentTypeId: 1, pickup_point_id: null},
  },
  {
    title: 'copies a complete address, but not an unknown payment method',
    last: {...home, delivery: address},
    order: {deliveryTypeId: 3, paymentTypeId: null, userDeliveryAddress: address},
  },
  {
    title: "doesn't copy the delivery if its address has no flat number",
    last: {...home, delivery: {street: 'Мира'}},
    order: {deliveryTypeId: null, paymentTypeId: null},
  },
  {
    title: 'copies the company if the user has no active counterparty',
    last: {...pickup, legal_entity: {inn: '1'}},
    changes: {hasCounterparty: false},
    order: {deliveryTypeId: 10, paymentTypeId: 1, pickup_point_id: 5, legalEntity: {inn: '1'}},
  },
  {
    title: "copies only the time of the courier's call if the city has changed",
    last: {...pickup, settlement_id: 1, notify_before: 1},
    order: {notify_before: 1},
  },
  {
    title: "doesn't copy the time of the courier's call if the user has already chosen one",
    last: {...pickup, notify_before: 1},
    changes: {isRefresh: true, draft: {notify_before: 0}},
  },
  {
    title: 'copies only the delivery if the user has already chosen a payment method',
    last: pickup,
    changes: {draft: {paymentTypeId: 8}},
    order: {deliveryTypeId: 10, pickup_point_id: 5},
  },
  {
    title:
      'copies neither the delivery nor the payment method if the last order was sent by international mail',
    last: {...pickup, delivery_type_id: 47},
  },
  {
    title:
      'copies neither the delivery nor the payment method after a sign-out if the last order went to a home address',
    last: home,
    changes: {shouldResetOrder: true},
  },
  {
    title:
      'copies neither the delivery nor the payment method if the user has already chosen a delivery',
    last: pickup,
    changes: {draft: {deliveryTypeId: 11}},
  },
  {
    title:
      'copies neither the delivery nor the payment method if the user has already chosen an organiser',
    last: pickup,
    changes: {draft: {jp_purchase_id: 8}},
  },
])('from the last order, a new checkout $title', ({last, changes, order = {}}) => {
  expect(getLastOrderPatch(last, {...checkout, ...changes})).toEqual(order);
});
