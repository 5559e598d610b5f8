import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {startTestStore} from 'App/workers/testStore';
import type {OrderChoices} from './choices';
import {getDeliveryPatch} from './chosenDelivery';
import {orderDraftActions, orderSelector} from './draft';

const house: UserDeliveryAddress = {unrestricted_value: 'г Омск, ул Мира, д 1', flat_num: '5'};
const courier: DeliveryService = {id: 3, type: 'address'};
const pickup: DeliveryService = {id: 50, type: 'pickup'};
const manager: DeliveryService = {id: 5, code: 'manager'};
const another: DeliveryService = {id: 11, code: 'other_delivery', type: 'address'};

const before: OrderChoices = {jp_purchase_id: 9, deliveryTypeId: 17};

test.each<{
  title: string;
  previousAddress?: UserDeliveryAddress;
  choice: Parameters<typeof getDeliveryPatch>[1];
  order: OrderChoices;
}>([
  {
    title: 'choosing another courier service keeps the address',
    choice: {service: courier},
    order: {
      deliveryTypeId: 3,
      userDeliveryAddress: house,
    },
  },
  {
    title: "choosing a courier removes the organiser's district from the address",
    previousAddress: {...house, jp_delivery_address_id: 6, city_district: 'Заречье', sum: 90},
    choice: {service: courier},
    order: {deliveryTypeId: 3, userDeliveryAddress: house},
  },
  {
    title: 'choosing a pickup point clears the address',
    choice: {service: pickup, pointId: 410},
    order: {
      deliveryTypeId: 50,
      pickup_point_id: 410,
    },
  },
  {
    title:
      'choosing a pickup point clears the address, even if the server sends no type for its service',
    choice: {service: {id: 50}, pointId: 410},
    order: {deliveryTypeId: 50, pickup_point_id: 410},
  },
  {
    title: 'choosing a delivery that a manager arranges clears the address',
    choice: {service: manager},
    order: {
      deliveryTypeId: 5,
    },
  },
  {
    title: 'choosing the option "another delivery company" clears the address',
    choice: {service: another},
    order: {deliveryTypeId: 11},
  },
  {
    title: 'choosing a courier stores the new address, also as plain text',
    choice: {service: courier, address: house},
    order: {
      deliveryTypeId: 3,
      userDeliveryAddress: {...house, kladr_full_address: house.unrestricted_value},
    },
  },
])('$title', ({previousAddress = house, choice, order}) => {
  const {store} = startTestStore({});
  store.dispatch(
    orderDraftActions.updateOrderData({...before, userDeliveryAddress: previousAddress}),
  );
  const patch = getDeliveryPatch(store.getState(), choice);
  store.dispatch(orderDraftActions.updateOrderData(patch));
  expect(orderSelector(store.getState())).toEqual(order);
});
