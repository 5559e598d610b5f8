import {renderInApp} from 'App/components/renderInApp';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {startTestStore} from 'App/workers/testStore';
import PaymentGatewayScreen from './PaymentGatewayScreen';

test.each<{name: string; type: PaymentButtonType; isSBP?: boolean; titles: string[]}>([
  {
    name: 'shows a title for a payment by card',
    type: 'default',
    titles: ['Оплата банковской картой'],
  },
  {name: 'shows no title for the fast payment system', type: 'default', isSBP: true, titles: []},
  {name: 'shows no title for a payment on credit', type: 'sber_green', titles: []},
])('after a reload, the header of the payment page $name', ({type, isSBP, titles}) => {
  const {store} = startTestStore({});
  const unpaid = [{id: 6, paymentButton: {type}}];
  store.dispatch(paymentInvoiceActions.paymentsRequest({orderId: 5}));
  store.dispatch(paymentInvoiceActions.paymentsSuccess(5, {unpaid, paid: []}));
  const setParams = jest.fn();
  const params = {orderId: 5, paymentId: 6, isSBP};
  const route = {key: 'payment', name: 'PaymentGateway', params} as const;
  renderInApp(<PaymentGatewayScreen navigation={{setParams} as never} route={route} />, {store});
  expect(setParams.mock.calls.map(([{title}]) => title)).toEqual(titles);
});
