import {payOrder} from 'App/components/payment/payOrder';
import {press, renderInApp} from 'App/components/renderInApp';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import * as externalTab from 'App/platform/externalTab';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import CardPaymentScreen from './CardPaymentScreen';

const push = jest.fn();
const handle: Partial<NavigationHandle> = {push, getCurrentRoute: () => undefined};
beforeAll(() => setInstance(handle as NavigationHandle));
afterAll(() => setInstance());
beforeEach(() => push.mockClear());

const start = (getPayments: ReturnType<typeof mockSuccess>, others: object = {}) => {
  const {store} = startTestStore({getPayments, ...others} as never, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.socialUserSuccess({type: 'sber'}));
  store.dispatch(userActions.sberCreditLimitSuccess({success: true, limit: 5}));
  return store;
};

const card = {id: 50, hash: 'h', sum: 100};
const parts = {...card, paymentButton: {type: 'dolyami', text: 'Частями'}};
const credit = {
  ...card,
  paymentButton: {type: 'sber_green', isDisabled: true},
  credit_limits: [
    {contact_number: 'first', limit: 100},
    {contact_number: 'second', limit: 200},
  ],
};
const PAY = 'Оплатить';

test.each([
  {name: 'by card', invoice: card, presses: [PAY], opens: {}},
  {
    name: 'through the fast payment system',
    invoice: card,
    isSBP: true,
    presses: [PAY],
    opens: {isSBP: true},
  },
  {
    name: 'in instalments if it requires them, even if the page was opened for the fast payment system',
    invoice: parts,
    isSBP: true,
    presses: [PAY],
    opens: {isSBP: undefined},
  },
  {
    name: 'from the selected credit line',
    invoice: credit,
    presses: [PAY, 'Лимит 200', PAY],
    opens: {contactNumber: 'second'},
  },
  {
    name: 'only if the server allows it',
    invoice: {...card, paymentButton: {type: 'default', isDisabled: true}},
    presses: [PAY],
  },
])('an invoice is paid $name', async ({invoice, isSBP, presses, opens}) => {
  const params = {orderId: 5, isSBP, referer: '/pay/?secret=s&utm_source=mail'};
  const navigation = {setParams: jest.fn()};
  const props = {navigation, route: {params}} as unknown as ScreenProps<'CardPayment'>;
  renderInApp(<CardPaymentScreen {...props} />, {store: start(mockSuccess({items: [invoice]}))});
  await screen.findByText(/разделена на 1 часть/);
  await press(...presses);
  const payment = {orderId: 5, paymentId: 50, secret: 's'};
  expect(push.mock.calls).toEqual(
    opens ? [['PaymentGateway', expect.objectContaining({...payment, ...opens})]] : [],
  );
});

test.each([
  {name: 'with a payment link can retry', referer: '/pay/?secret=s', offer: 'Обновить'},
  {name: 'without a payment link can sign in', referer: undefined, offer: 'Войти'},
])('if the invoices of an order fail to load, a guest $name', async ({referer, offer}) => {
  const props = {navigation: {setParams: jest.fn()}, route: {params: {orderId: 5, referer}}};
  renderInApp(<CardPaymentScreen {...(props as unknown as ScreenProps<'CardPayment'>)} />, {
    store: start(mockClientError()),
  });
  await screen.findByText(offer);
});

test.each([
  ['the payment page for a single invoice', mockSuccess({items: [parts]}), 'PaymentGateway'],
  ['the list of several invoices', mockSuccess({items: [card, {...card, id: 51}]}), 'CardPayment'],
  ['the choice of a credit line', mockSuccess({items: [credit]}), 'CardPayment'],
  ['the page with the retry button', mockClientError(), 'CardPayment'],
])(
  'a double press on the payment button of an order opens only one page: %s',
  async (_case, getPayments, page) => {
    const store = start(getPayments as never);
    payOrder({orderId: 5}, store);
    payOrder({orderId: 5}, store);
    for (let turn = 0; turn < 5; turn++) {
      await flushPromises();
    }
    expect(push.mock.calls).toEqual([[page, expect.objectContaining({orderId: 5})]]);
    expect(getPayments).toHaveBeenCalledTimes(1);
  },
);

test.each([
  [
    'its cancellation is pending',
    placedOrderActions.cancelOrderRequest({orderID: 5, reasons: [], comment: ''}),
  ],
  [
    'its payment method is being changed',
    paymentInvoiceActions.changePaymentTypeRequest({orderId: 5, paymentTypeId: 1}),
  ],
])('an order can’t be paid while %s, but other orders can', async (_case, change) => {
  let refuseChange = () => {};
  const changeOrder = () =>
    new Promise(resolve => {
      refuseChange = () => resolve({ok: false, status: 422});
    });
  const getPayments = mockSuccess({items: [card]});
  const store = start(getPayments, {cancelOrder: changeOrder, changePaymentType: changeOrder});
  const pay = async (...ids: number[]) => {
    for (const orderId of ids) {
      payOrder({orderId}, store);
    }
    await flushPromises();
    await flushPromises();
    return getPayments.mock.calls.map(([id]) => id);
  };
  store.dispatch(change);
  expect(await pay(5, 6)).toEqual([6]);
  expect(await pay(5)).toEqual([6]);
  refuseChange();
  await flushPromises();
  expect(await pay(5)).toEqual([6, 5]);
});

const fast = {...card, paymentButton: {type: 'sbp'}};

test.each([
  {name: 'a browser tab if there is a single invoice', items: [card], tabs: 1},
  {
    name: 'no browser tab if there are several invoices to choose from',
    items: [card, {...card, id: 51}],
    tabs: 0,
  },
  {name: 'no browser tab if the invoice is paid in a bank’s app', items: [fast], tabs: 0},
  {
    name: 'a browser tab if the payment method was just changed, because the new one may need the bank’s page',
    items: [fast],
    isChanged: true,
    tabs: 1,
  },
  {
    name: 'no browser tab if there are several invoices, even if the payment method was just changed',
    items: [card, {...card, id: 51}],
    isChanged: true,
    tabs: 0,
  },
])('the payment button of an order opens $name', async ({items, isChanged, tabs}) => {
  const openExternalTab = jest.spyOn(externalTab, 'openExternalTab').mockClear();
  const store = start(mockSuccess({items}));
  store.dispatch(paymentInvoiceActions.paymentsRequest({orderId: 5}));
  await flushPromises();
  await flushPromises();
  if (isChanged) {
    store.dispatch(paymentInvoiceActions.changePaymentTypeSuccess(5, 8));
  }
  payOrder({orderId: 5}, store);
  expect(openExternalTab).toHaveBeenCalledTimes(tabs);
});
