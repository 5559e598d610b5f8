import {press, renderInApp} from 'App/components/renderInApp';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {orderBindings} from 'App/workers/order/orderBindings';
import {answer, refuse, startTestStore} from 'App/workers/testStore';
import {AvailableOrderItem} from './AvailableOrderItem';

const sheet = {type: 'SHOW_SWIPE_MODAL', typeModal: 'ChangePayment'};
const payment = {type: 'HANDLER_ACTION', handler: 'orderPay'};
const ways = [{items: [{id: 1, title: 'Картой'}]}];

test.each([
  {name: 'other ways to pay', types: answer(ways), invoices: answer({}), leads: sheet},
  {name: 'no other way', types: answer([]), invoices: answer({}), leads: payment},
  {name: 'a failure', types: refuse(), invoices: refuse(), leads: payment},
])('with $name the button leads on, once', async ({types, invoices, leads}) => {
  const {store, actions} = startTestStore(
    {getOrderPaymentTypes: types, getPayments: invoices} as never,
    ...orderBindings,
  );
  const order = {id: 5, need_pay: true, total_cost: 2990, title: 'Заказ'};
  renderInApp(<AvailableOrderItem order={order} />, {store});
  await press(`Оплатить ${setDecimalPoint(2990)}₽`);
  await new Promise(resolve => setTimeout(resolve, 50));
  const led = actions.filter(({type}) => [sheet.type, payment.type].includes(String(type)));
  expect(led).toEqual([expect.objectContaining(leads)]);
});
