import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import type {OrderDraft} from 'App/api/records/order';
import {startTestStore} from 'App/workers/testStore';
import {getChosenDelivery} from './chosenDelivery';
import {orderDraftActions, orderSelector} from './draft';

const CARD = 8;
const house: UserDeliveryAddress = {unrestricted_value: 'г Омск, ул Мира, д 1', flat_num: '5'};
const courier: DeliveryService = {id: 3, type: 'address', paymentTypes: [{id: CARD}]};
const pickup: DeliveryService = {id: 50, type: 'pickup', paymentTypes: [{id: 2}]};
const manager: DeliveryService = {id: 5, code: 'manager', payment_type_id_default: 2};

const before: OrderDraft = {
  type: 'jp-request',
  jp_purchase_id: 9,
  deliveryTypeId: 17,
  userDeliveryAddress: house,
  paymentTypeId: CARD,
  postPaymentId: 13,
  delivery_dates: [
    {type: 'united', dates: {from: '05.03.2025'}, cost: 300, extra_services: ['38']},
  ],
};

test.each<{why: string; choice: Parameters<typeof getChosenDelivery>[1]; order: OrderDraft}>([
  {
    why: 'another courier keeps the address, the day and a way to pay that he takes',
    choice: {service: courier},
    order: {
      type: 'guest-order',
      deliveryTypeId: 3,
      userDeliveryAddress: house,
      paymentTypeId: CARD,
      postPaymentId: 13,
      delivery_dates: [{dates: {from: '05.03.2025'}}],
    },
  },
  {
    why: 'at a pickup point the address has no meaning',
    choice: {service: pickup, pointId: 410},
    order: {
      type: 'guest-order',
      deliveryTypeId: 50,
      pickup_point_id: 410,
      delivery_dates: [{dates: {from: '05.03.2025'}}],
    },
  },
  {
    why: 'a manager arranges everything anew, also the payment',
    choice: {service: manager},
    order: {
      type: 'guest-order',
      deliveryTypeId: 5,
      paymentTypeId: 2,
      delivery_dates: [{dates: {from: '05.03.2025'}}],
    },
  },
  {
    why: 'a new address is written out for the order',
    choice: {service: courier, address: house},
    order: {
      type: 'guest-order',
      deliveryTypeId: 3,
      userDeliveryAddress: {...house, kladr_full_address: house.unrestricted_value},
      delivery_dates: [{dates: {from: '05.03.2025'}}],
    },
  },
])('$why', ({choice, order}) => {
  const {store} = startTestStore({});
  store.dispatch(orderDraftActions.updateOrderData(before));
  const patch = getChosenDelivery(store.getState(), choice);
  store.dispatch(orderDraftActions.updateOrderData(patch));
  expect(orderSelector(store.getState())).toEqual(order);
});
