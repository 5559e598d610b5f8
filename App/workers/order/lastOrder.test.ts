import type {LastOrderData} from 'App/api/records/user';
import {getLastOrderPatch} from './lastOrder';

const checkout = {settlementId: 7, shouldResetOrder: false, hasCounterparty: true};
const pickup = {settlement_id: 7, delivery_type_id: 10, payment_type_id: 1, pickup_point_id: 5};
const home = {settlement_id: 7, delivery_type_id: 3, payment_type_id: 999};
const address = {street: 'Мира', flat_num: '5'};

test.each<{
  why: string;
  last: LastOrderData;
  changes?: Partial<Parameters<typeof getLastOrderPatch>[1]>;
  order?: object;
}>([
  {
    why: 'a pickup point is kept',
    last: pickup,
    order: {deliveryTypeId: 10, paymentTypeId: 1, pickup_point_id: 5},
  },
  {
    why: 'a manager arranges anew',
    last: {...pickup, delivery_type_id: 5},
    order: {deliveryTypeId: null, paymentTypeId: 1, pickup_point_id: null},
  },
  {
    why: 'a whole address is kept, an unknown payment is not',
    last: {...home, delivery: address},
    order: {deliveryTypeId: 3, paymentTypeId: null, userDeliveryAddress: address},
  },
  {
    why: 'an address without a flat is none',
    last: {...home, delivery: {street: 'Мира'}},
    order: {deliveryTypeId: null, paymentTypeId: null},
  },
  {
    why: 'a private customer is the last one again',
    last: {...pickup, legal_entity: {inn: '1'}},
    changes: {hasCounterparty: false},
    order: {deliveryTypeId: 10, paymentTypeId: 1, pickup_point_id: 5, legalEntity: {inn: '1'}},
  },
  {
    why: 'another city',
    last: {...pickup, settlement_id: 1, notify_before: 1},
    order: {notify_before: 1},
  },
  {
    why: 'what the user has chosen stays',
    last: {...pickup, notify_before: 1},
    changes: {isRefresh: true, draft: {notify_before: 0}},
  },
  {
    why: 'also while he has still to choose a delivery',
    last: pickup,
    changes: {draft: {paymentTypeId: 8}},
    order: {deliveryTypeId: 10, pickup_point_id: 5},
  },
  {why: 'a post abroad', last: {...pickup, delivery_type_id: 47}},
  {why: 'the address is asked for anew', last: home, changes: {shouldResetOrder: true}},
  {why: 'the checkout has begun', last: pickup, changes: {draft: {deliveryTypeId: 11}}},
  {why: 'an organiser brings it', last: pickup, changes: {draft: {jp_purchase_id: 8}}},
])('$why', ({last, changes, order = {}}) => {
  expect(getLastOrderPatch(last, {...checkout, ...changes})).toEqual(order);
});
