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

type Case = {page: string; leadsTo: string[]; createOrder?: object; order?: OrderRecord};

test.each<Case>([
  {page: 'OrderDetailsStep', leadsTo: ['OrderDetailsStep']},
  {page: 'VerificationScreen', leadsTo: ['OrderDetailsStep']},
  {page: 'ActiveOrders', order: {re_ordering_id: 3}, leadsTo: ['OrderDone']},
  // The user has gone back in the meantime.
  {page: 'OrderPaymentStep', leadsTo: ['Ваш заказ оформлен,Закрыть,К заказу']},
  {
    page: 'OrderPaymentStep',
    createOrder: mockSuccess({id: 5, payment_form_data: {}}),
    order: {paymentTypeId: Constants.paymentTypes.instantCard},
    leadsTo: ['Ваш заказ оформлен,Закрыть,Оплатить'],
  },
  {page: 'Cart', order: {re_ordering_id: 3}, leadsTo: ['Ваш заказ дополнен,Закрыть,К заказу']},
  {page: 'Cart', createOrder: refuse('cart', 'Пусто'), leadsTo: ['Заказ не оформлен,Понятно']},
  {
    page: 'ReadyForDeliveryItems',
    createOrder: wantsCode,
    leadsTo: ['OrderDetailsStep', 'VerificationScreen'],
  },
  {page: 'VerificationScreen', createOrder: refuse('pin_code', 'Неверный код'), leadsTo: []},
  {
    page: 'VerificationScreen',
    createOrder: refuse('subtotal', 'Мало'),
    leadsTo: ['OrderDetailsStep'],
  },
  {
    page: 'OrderPhoneConfirmation',
    createOrder: refuse('subtotal', 'Мало'),
    leadsTo: ['OrderDetailsStep'],
  },
  {page: 'ActiveOrders', createOrder: refuse('cart', ''), order: {re_ordering_id: 3}, leadsTo: []},
])('$page: what became of the order leads to $leadsTo', async row => {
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

test('whoever has added to an order is told the number that he knows', () => {
  setInstance();
  showPlacedOrder({id: 5, re_ordering_id: 3});
  expect(jest.mocked(Alert.alert).mock.lastCall?.[1]).toBe('Номер заказа: 3');
});
