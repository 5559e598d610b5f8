import {renderInApp} from 'App/components/renderInApp';
import {type getInstance, setInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions} from 'App/store/order/draft';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import OrderPaymentStepScreen from './OrderPaymentStepScreen';

const CARD = 8;
const DOLYAMI = 6;
const DOLYAMI_LATER = 60;
const PLAIT = 24;
const push = jest.fn();
const popTo = jest.fn();
setInstance({
  push,
  popTo,
  prepare: () => undefined,
  getCurrentRoute: () => undefined,
} as unknown as ReturnType<typeof getInstance>);

const wait = () =>
  act(async () => {
    for (let turn = 0; turn < 8; turn++) {
      await flushPromises();
    }
  });

const OFFER = {
  groups: ['Через партнёров'],
  payments: [
    {id: CARD, name: 'Картой'},
    {
      id: DOLYAMI,
      name: 'Долями',
      group: 'Через партнёров',
      showWidget: true,
      postPaymentId: DOLYAMI_LATER,
    },
    {id: PLAIT, name: 'Плайт', group: 'Не названа', showWidget: true},
  ],
};
const toParts = (amount: number) => ({parts: [{date: 'Сегодня', amount, currencyGrapheme: '₽'}]});

const open = async (api: object = {}) => {
  const {store} = startTestStore(
    {
      getOrderInfo: mockSuccess({
        info: {cart_summary_blocks: {cartTotalSum: 1000, goods: 1000, remoteSum: 0, discount: 0}},
      }),
      getDeliveryPayments: mockSuccess(OFFER),
      getPaymentCards: mockSuccess([{card: 'mir', cardLabel: '•••• 4821'}]),
      validateOrder: mockSuccess(),
      ...api,
    },
    ...orderBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(stuffActions.getManifestSuccess({showSavedCards: true}));
  store.dispatch(userActions.userSuccess({id: 7}));
  store.dispatch(orderDraftActions.createOrderData({type: 'user-order', deliveryTypeId: 3}));
  renderInApp(<OrderPaymentStepScreen />, {store});
  await wait();
  const press = async (target: Parameters<typeof fireEvent.press>[0]) => {
    fireEvent.press(target);
    await wait();
  };
  return {store, press, getOrder: () => selectOrder(store.getState())};
};

const getNext = () => screen.getByTestId('nextScreenButton');
beforeEach(() => push.mockClear());

test('the user must select a payment method to continue the checkout, and can pay with a saved or a new card', async () => {
  const {press, getOrder} = await open();
  await press(getNext());
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Выберите способ оплаты');
  expect(push).not.toHaveBeenCalled();

  await press(screen.getByLabelText('Картой'));
  expect(getOrder()).toMatchObject({paymentTypeId: CARD, card_data: {card: 'mir'}});
  await press(screen.getByLabelText('Новая карта'));
  await press(screen.getByTestId('checkbox'));
  expect(getOrder()).toMatchObject({need_save_card: false});
  expect(getOrder().card_data).toBeUndefined();
  await press(getNext());
  expect(push.mock.calls).toEqual([['OrderDetailsStep']]);
});

test.each([
  {
    title: 'the user can choose to pay for an order on receipt',
    others: [],
    postPaymentId: DOLYAMI_LATER,
  },
  {
    title: 'choosing another payment method clears payment on receipt',
    others: ['Картой', 'Долями'],
    postPaymentId: undefined,
  },
])('$title', async ({others, postPaymentId}) => {
  const {press, getOrder} = await open();
  await press(screen.getByLabelText('Долями'));
  fireEvent(screen.getByLabelText('Оплата после получения'), 'valueChange', true);
  for (const name of others) {
    await press(screen.getByLabelText(name));
  }
  expect(getOrder()).toMatchObject({paymentTypeId: DOLYAMI});
  expect(getOrder().postPaymentId).toBe(postPaymentId);
});

test('if the server rejects a payment method, an error is shown until the user selects another one', async () => {
  const validateOrder = jest.fn(async () => ({
    ok: false,
    status: 422,
    data: [{field: 'payment_type_id', message: 'Сейчас недоступно'}],
  }));
  const {press} = await open({validateOrder});
  await press(screen.getByLabelText('Картой'));
  await press(getNext());
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Сейчас недоступно');
  expect(push).not.toHaveBeenCalled();
  await press(screen.getByLabelText('Плайт'));
  expect(screen.queryByTestId('formMessage')).toBeNull();
});

test('if the user switches to another instalment service, the instalments of the previous one disappear', async () => {
  const getSplitInfo = jest.fn(async (service: string) =>
    service === 'dolyami'
      ? {ok: true, status: 200, data: toParts(250)}
      : {ok: false, status: 500, problem: 'SERVER_ERROR'},
  );
  const {press} = await open({getSplitInfo});
  await press(screen.getByLabelText('Долями'));
  expect(getSplitInfo).toHaveBeenCalledWith('dolyami', 1000);
  expect(screen.getByText(/^250/)).toBeTruthy();
  await press(screen.getByLabelText('Плайт'));
  expect(screen.queryByText(/^250/)).toBeNull();
  expect(screen.getByTestId('retryLine')).toBeTruthy();
});

test('if there are no payment methods for the selected delivery, the user can choose another delivery', async () => {
  const {press} = await open({getDeliveryPayments: mockSuccess({payments: null})});
  await press(screen.getByText('Выбрать другую доставку'));
  expect(popTo.mock.calls).toEqual([['OrderSteps']]);
});

test.each([
  {when: 'after a failed request', getDeliveryPayments: mockClientError()},
  {when: 'if there are none', getDeliveryPayments: mockSuccess({payments: null})},
])('payment methods can be reloaded $when', async ({getDeliveryPayments}) => {
  const {press} = await open({getDeliveryPayments});
  getDeliveryPayments.mockResolvedValue({ok: true, status: 200, data: OFFER} as never);
  await press(screen.getByText('Обновить'));
  expect(screen.getByLabelText('Картой')).toBeTruthy();
});
