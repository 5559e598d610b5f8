import {press, renderInApp} from 'App/components/renderInApp';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {AvailableOrderItem} from './AvailableOrderItem';

const sheet = {type: 'SHOW_SWIPE_MODAL', typeModal: 'ChangePayment'};
const payment = {type: 'HANDLER_ACTION', handler: 'orderPay'};
const methods = [{items: [{id: 1, title: 'Картой'}]}];

test.each([
  {
    result: 'offers other payment methods if there are any',
    types: mockSuccess(methods),
    invoices: mockSuccess({}),
    leads: sheet,
  },
  {
    result: 'starts the payment at once if there is no other method',
    types: mockSuccess([]),
    invoices: mockSuccess({}),
    leads: payment,
  },
  {
    result: 'starts the payment at once if the methods fail to load',
    types: mockClientError(),
    invoices: mockClientError(),
    leads: payment,
  },
])('a press on the payment button of an order $result', async ({types, invoices, leads}) => {
  const {store, actions} = startTestStore(
    {getOrderPaymentTypes: types, getPayments: invoices} as never,
    ...orderBindings,
  );
  const order = {id: 5, need_pay: true, total_cost: 2990, title: 'Заказ'};
  renderInApp(<AvailableOrderItem order={order} />, {store});
  await press(`Оплатить ${setDecimalPoint(2990)}₽`);
  await new Promise(resolve => setTimeout(resolve, 50));
  const opened = actions.filter(({type}) => [sheet.type, payment.type].includes(String(type)));
  expect(opened).toEqual([expect.objectContaining(leads)]);
});

test('if two payment buttons are pressed, only the payment sheet of the second order opens, even if it loads first', async () => {
  const respond: Record<number, () => void> = {};
  const getOrderPaymentTypes = (id: number) =>
    new Promise(resolve => {
      respond[id] = () => resolve({ok: true, status: 200, data: methods});
    });
  const {store} = startTestStore(
    {getOrderPaymentTypes, getPayments: mockSuccess({})} as never,
    ...orderBindings,
  );
  const [first, second] = [5, 6].map(id => ({id, need_pay: true, total_cost: id, title: 'Заказ'}));
  renderInApp(
    <>
      <AvailableOrderItem order={first as never} />
      <AvailableOrderItem order={second as never} />
    </>,
    {store},
  );
  await press(`Оплатить ${setDecimalPoint(5)}₽`, `Оплатить ${setDecimalPoint(6)}₽`);
  for (const id of [6, 5]) {
    await act(async () => {
      respond[id]?.();
      await new Promise(resolve => setTimeout(resolve, 50));
    });
  }
  expect(store.getState().stuff.swipeModal).toMatchObject({params: {orderId: 6, total: 6}});
});
