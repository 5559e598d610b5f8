import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions} from 'App/store/order/draft';
import {placingActions} from 'App/store/order/placing';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {Alert} from 'react-native';
import {orderBindings} from './orderBindings';
import {showPlacedOrder} from './orderOutcome';

const refuse = (field: string, message: string) =>
  jest.fn(async () => ({ok: false, status: 422, data: [{field, message}]}));
const wantsCode = refuse('is_pin_code_required', 'Подтвердите заказ');

const moves: string[] = [];
const move = (name: string) => void moves.push(name);
jest
  .spyOn(Alert, 'alert')
  .mockImplementation((title = '', _message, buttons = []) =>
    move([title, ...buttons.map(({text}) => text)].join()),
  );
beforeEach(() => void moves.splice(0));
afterAll(() => setInstance());

type Case = {
  title: string;
  page: string;
  leadsTo: string[];
  createOrder?: object;
  order?: OrderRecord;
};

test.each<Case>([
  {
    title: 'after an order from the last checkout step, the user stays on that step',
    page: 'OrderDetailsStep',
    leadsTo: ['OrderDetailsStep'],
  },
  {
    title: 'after an order with a confirmation code, the user returns to the last checkout step',
    page: 'VerificationScreen',
    leadsTo: ['OrderDetailsStep'],
  },
  {
    title: 'after items were added to an earlier order, the thank-you page opens',
    page: 'ActiveOrders',
    order: {re_ordering_id: 3},
    leadsTo: ['OrderDone'],
  },
  {
    title:
      'a user who has gone back to an earlier checkout step sees a dialog about the placed order',
    page: 'OrderPaymentStep',
    leadsTo: ['Ваш заказ оформлен,Закрыть,К заказу'],
  },
  {
    title: 'if the order must be paid now, the dialog about it has a payment button',
    page: 'OrderPaymentStep',
    createOrder: mockSuccess({id: 5, payment_form_data: {}}),
    order: {paymentTypeId: Constants.paymentTypes.instantCard},
    leadsTo: ['Ваш заказ оформлен,Закрыть,Оплатить'],
  },
  {
    title: 'a user who has left the page after adding items to an earlier order sees a dialog',
    page: 'Cart',
    order: {re_ordering_id: 3},
    leadsTo: ['Ваш заказ дополнен,Закрыть,К заказу'],
  },
  {
    title: 'a user who has left the checkout sees a dialog about a rejected order',
    page: 'Cart',
    createOrder: refuse('cart', 'Пусто'),
    leadsTo: ['Заказ не оформлен,Понятно'],
  },
  {
    title:
      'if the server requires a confirmation code, the page for it opens above the last checkout step',
    page: 'ReadyForDeliveryItems',
    createOrder: wantsCode,
    leadsTo: ['OrderDetailsStep', 'VerificationScreen'],
  },
  {
    title: 'if the confirmation code is wrong, the user stays on the page for the code',
    page: 'VerificationScreen',
    createOrder: refuse('pin_code', 'Неверный код'),
    leadsTo: [],
  },
  {
    title:
      'if the server accepts the confirmation code but rejects the order, the user returns to the last checkout step',
    page: 'VerificationScreen',
    createOrder: refuse('subtotal', 'Мало'),
    leadsTo: ['OrderDetailsStep'],
  },
  {
    title:
      'if the server rejects an order after the user has agreed to a call, the user returns to the last checkout step',
    page: 'OrderPhoneConfirmation',
    createOrder: refuse('subtotal', 'Мало'),
    leadsTo: ['OrderDetailsStep'],
  },
  {
    title: 'if adding items to an earlier order fails, the user stays on the list of orders',
    page: 'ActiveOrders',
    createOrder: refuse('cart', ''),
    order: {re_ordering_id: 3},
    leadsTo: [],
  },
])('$title', async row => {
  const {page, leadsTo, createOrder = mockSuccess({id: 5}), order} = row;
  const getCurrentRoute = () => ({name: page});
  const handle = {getCurrentRoute, push: move, popTo: move, navigate: move};
  setInstance(handle as unknown as NavigationHandle);
  const {store} = startTestStore({createOrder} as never, ...orderBindings);
  const draft = {contact_phone: '79120000000', ...order};
  store.dispatch(orderDraftActions.createOrderData(draft));
  store.dispatch(placingActions.createOrderRequest({order: draft}));
  await flushPromises();
  await flushPromises();
  expect(moves).toEqual(leadsTo);
});

test('after adding items to an earlier order, the dialog shows the number of that order', () => {
  setInstance();
  showPlacedOrder({id: 5, re_ordering_id: 3});
  expect(jest.mocked(Alert.alert).mock.lastCall?.[1]).toBe('Номер заказа: 3');
});
