import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {startTestStore} from 'App/workers/testStore';
import type {OrderChoices} from './choices';
import {getChosenDelivery} from './chosenDelivery';
import {orderDraftActions, orderSelector} from './draft';

const house: UserDeliveryAddress = {unrestricted_value: 'г Омск, ул Мира, д 1', flat_num: '5'};
const courier: DeliveryService = {id: 3, type: 'address'};
const pickup: DeliveryService = {id: 50, type: 'pickup'};
const manager: DeliveryService = {id: 5, code: 'manager'};
const another: DeliveryService = {id: 11, code: 'other_delivery', type: 'address'};

const before: OrderChoices = {
  type: 'jp-request',
  jp_purchase_id: 9,
  deliveryTypeId: 17,
  userDeliveryAddress: house,
};

test.each<{why: string; choice: Parameters<typeof getChosenDelivery>[1]; order: OrderChoices}>([
  {
    why: 'another courier keeps the address',
    choice: {service: courier},
    order: {
      type: 'guest-order',
      deliveryTypeId: 3,
      userDeliveryAddress: house,
    },
  },
  {
    why: 'at a pickup point the address has no meaning',
    choice: {service: pickup, pointId: 410},
    order: {
      type: 'guest-order',
      deliveryTypeId: 50,
      pickup_point_id: 410,
    },
  },
  {
    why: 'a manager finds the way himself',
    choice: {service: manager},
    order: {
      type: 'guest-order',
      deliveryTypeId: 5,
    },
  },
  {
    why: 'so does another company, once the buyer has named it to him',
    choice: {service: another},
    order: {type: 'guest-order', deliveryTypeId: 11},
  },
  {
    why: 'a new address is written out for the order',
    choice: {service: courier, address: house},
    order: {
      type: 'guest-order',
      deliveryTypeId: 3,
      userDeliveryAddress: {...house, kladr_full_address: house.unrestricted_value},
    },
  },
])('$why', ({choice, order}) => {
  const {store} = startTestStore({});
  store.dispatch(orderDraftActions.updateOrderData(before));
  const patch = getChosenDelivery(store.getState(), choice);
  store.dispatch(orderDraftActions.updateOrderData(patch));
  expect(orderSelector(store.getState())).toEqual(order);
});
