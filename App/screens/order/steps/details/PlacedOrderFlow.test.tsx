/*
 * Runs the payment of a placed order against a test store with the order bindings, while the API,
 * the bank's page and the navigation are mocked. The tests bring the store to a certain moment of
 * the payment, render the payment page or `PlacedOrderFlow`, and check which page was pushed or
 * which text is shown. Both components get the same store, so a test can unmount one and render
 * the other to imitate moving between the pages. Tests of repeated checks use fake timers.
 */
import type {PlacedOrder} from 'App/api/records/order';
import type {ExternalPageProps} from 'App/components/externalPage/ExternalPage';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import InstantPaymentGatewayScreen from 'App/screens/payment/InstantPaymentGatewayScreen';
import {placingActions, selectPlacedOrder} from 'App/store/order/placing';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import {PlacedOrderFlow} from './PlacedOrderFlow';

/**
 * Props of the last rendered bank page, through which the tests read its address and finish the
 * payment. The name has to start with `mock`: Jest hoists `jest.mock` above the imports and
 * rejects factories that use other outer variables.
 */
let mockBank: ExternalPageProps | undefined;
jest.mock('App/components/externalPage/ExternalPage', () => ({
  ExternalPage: (props: ExternalPageProps) => {
    mockBank = props;
    return null;
  },
}));

const push = jest.fn();
beforeAll(() =>
  setInstance({push, getCurrentRoute: () => undefined} as unknown as NavigationHandle),
);
afterAll(() => setInstance());
// All tests share `push` and read its calls from the first one on, so calls of an earlier test
// must not remain.
beforeEach(() => push.mockClear());
// Done here and not at the end of the tests with fake timers, so that a failed test can't leave
// them on for the next one.
afterEach(() => jest.useRealTimers());

const CARD = Constants.paymentTypes.instantCard;
const url = 'https://bank.example/pay';
const PLACED = {id: 5, payment_id: 50, paymentTypeId: CARD, payment_form_data: {url}};
/**
 * Reply to a guest who asks for the payments. The flow shouldn't ask for them without a signed-in
 * user, so the test expects no call at all.
 */
const forbidden = jest.fn(async () => ({ok: false, status: 403}));

const params = {orderId: 5, paymentId: 50};
const getProps = (goBack = jest.fn()) =>
  ({navigation: {goBack}, route: {params}}) as unknown as ScreenProps<'InstantPaymentGateway'>;

test.each([
  {title: 'a guest who has paid sees the thank-you page', hasPaid: true, opens: 'OrderDone'},
  {
    title:
      "a guest who has closed the bank's page is told that the app doesn't know whether they have paid",
    says: /не знаем, прошла ли оплата.*из письма/,
  },
  {
    title: 'a user who has paid sees the thank-you page',
    isUser: true,
    hasPaid: true,
    unpaid: [],
    opens: 'OrderDone',
  },
  {
    title:
      "a user whose order has no invoice is told that the app doesn't know whether they have paid",
    isUser: true,
    hasPaid: true,
    unpaid: [],
    paid: [],
    says: /не знаем, прошла ли оплата/,
  },
  {
    title: 'a user who pays on receipt sees the thank-you page',
    isUser: true,
    hasPaid: true,
    unpaid: [],
    paid: [],
    choices: {paymentTypeId: CARD, postPaymentId: Constants.paymentTypes.cash},
    opens: 'OrderDone',
  },
])('$title', async props => {
  // A row with only `unpaid: []` describes a paid order, because `paid` falls back to invoice 50.
  // With `paid: []` too, the server knows no invoice, and the result is "unknown" unless the order
  // is paid on receipt.
  const {isUser, hasPaid, unpaid, paid = [{id: 50}], choices, opens, says} = props;
  const order = {...PLACED, ...choices};
  // An empty array is truthy, so `unpaid: []` still gets a normal reply. Only rows without
  // `unpaid`, which are those of guests, get `forbidden`.
  const getPayments = unpaid ? mockSuccess({items: unpaid, paid_items: paid}) : forbidden;
  const {store} = startTestStore({getPayments: getPayments as never}, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  if (isUser) {
    store.dispatch(userActions.userSuccess({id: 1}));
  }
  store.dispatch(placingActions.createOrderSuccess(order));
  // The flow stores this progress before it opens the payment page. Setting it here lets the test
  // begin on that page.
  store.dispatch(placingActions.setOrderProgress('paying'));

  const goBack = jest.fn();
  const {unmount} = renderInApp(<InstantPaymentGatewayScreen {...getProps(goBack)} />, {store});
  // Without `hasPaid`, the page is just unmounted, as if the user had closed it before the bank
  // reported anything.
  if (hasPaid) {
    act(() => mockBank?.onDone('https://www.tavimart.ru/order/done/5/'));
    await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  }
  unmount();

  renderInApp(<PlacedOrderFlow order={order} />, {store});
  await act(flushPromises);
  // Rows without `opens` expect undefined here, which means that no page was pushed.
  await waitFor(() => expect(push.mock.calls[0]?.[0]).toBe(opens));
  if (says) {
    await screen.findByText(says);
  }
  expect(forbidden).not.toHaveBeenCalled();
});

test.each([
  {
    title: 'if the bank reports a payment late, the thank-you page opens',
    unpaidResponses: 3,
    opens: [['OrderDone', {orderId: 5}]],
  },
  {
    title: 'if an order stays unpaid, the app stops checking its payment after half a minute',
    unpaidResponses: 100,
    opens: [],
  },
])('$title', async ({unpaidResponses, opens}) => {
  jest.useFakeTimers();
  // Replies before and after the bank has reported the payment: invoice 50 moves from the unpaid
  // to the paid ones.
  const [unpaid, paid] = [{items: [{id: 50}]}, {items: [], paid_items: [{id: 50}]}];
  let requestCount = 0;
  const getPayments = () => {
    requestCount += 1;
    return mockSuccess(requestCount > unpaidResponses ? paid : unpaid)();
  };
  const {store} = startTestStore({getPayments} as never, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(placingActions.setOrderProgress('paying'));
  renderInApp(<PlacedOrderFlow order={PLACED} />, {store});
  // Advances by one second at a time, each in its own `act`, so that React can render a result and
  // its effect can set the next timer. A single long step would pass before that timer exists.
  const pass = async (seconds: number) => {
    for (let second = 0; second < seconds; second++) {
      await act(() => jest.advanceTimersByTimeAsync(1000));
    }
  };
  // By now the first check has returned "unpaid", but nine more may follow, so the page still says
  // that the payment is unknown.
  await pass(2);
  screen.getByText(/не знаем, прошла ли оплата/);
  // The checks run after about 0, 3, 6 and more seconds. With 3 unpaid responses, the fourth check
  // finds the payment after about 9 seconds. With 100, the tenth check after about 27 seconds is
  // the last, and the order then counts as unpaid.
  await pass(30);
  expect(push.mock.calls).toEqual(opens);
  expect(screen.queryAllByText(/ждёт оплаты/)).toHaveLength(opens.length ? 0 : 1);
  const countBefore = requestCount;
  // Another half a minute would reveal a timer that is still running after the payment was found
  // or the checks ran out.
  await pass(30);
  expect(requestCount).toBe(countBefore);
});

test('if the connection is lost while an order is being paid, the payment is checked once the app is online again', async () => {
  jest.useFakeTimers();
  const getPayments = mockSuccess({items: [], paid_items: [{id: 50}]});
  const {store} = startTestStore({getPayments} as never, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(false));
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(placingActions.setOrderProgress('paying'));
  renderInApp(<PlacedOrderFlow order={PLACED} />, {store});
  // Offline checks count down, too, so a minute uses up all ten. The check that finds the payment
  // below can therefore only come from the restored connection.
  for (let second = 0; second < 60; second++) {
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
  screen.getByText(/не знаем, прошла ли оплата/);
  await act(async () => void store.dispatch(stuffActions.saveConnectionStatus(true)));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(push.mock.calls).toEqual([['OrderDone', {orderId: 5}]]);
});

const NO_LINK = {url: null, method: null, data: {tPayAppLink: null}};

test.each([
  {
    what: 'the app requests one for a signed-in user',
    isUser: true,
    payment: {url},
    opens: url,
  },
  {
    what: "and the app can't get one, a signed-in user can try again",
    isUser: true,
    payment: NO_LINK,
    says: 'Не удалось открыть оплату',
  },
  {what: 'a guest is told that the order waits for its payment', says: /ждёт оплаты/},
  {
    what: 'a guest who pays on receipt sees the thank-you page',
    paymentTypeId: Constants.paymentTypes.cash,
    isThanked: true,
  },
])('if the placed order has no payment link, $what', async props => {
  const {isUser, payment, opens, says, paymentTypeId = CARD, isThanked} = props;
  const api = {
    createOrder: mockSuccess({id: 5, payment_id: 50, payment_form_data: NO_LINK}),
    getPayments: mockSuccess({items: [{id: 50, hash: 'h'}]}),
    orderPayment: mockSuccess(payment),
  };
  const {store} = startTestStore(api as never, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  if (isUser) {
    store.dispatch(userActions.userSuccess({id: 1}));
  }
  store.dispatch(placingActions.createOrderRequest({order: {paymentTypeId}}));
  await flushPromises();
  const order = selectPlacedOrder(store.getState()) as PlacedOrder;
  const {unmount} = renderInApp(<PlacedOrderFlow order={order} />, {store});
  // This guest never sees a payment page, so the test ends with the thank-you page.
  if (isThanked) {
    expect(push.mock.calls).toEqual([['OrderDone', {orderId: 5}]]);
    return;
  }
  // For a card, the flow also passes `isSBP: undefined`. `toEqual` ignores undefined properties,
  // so the call still matches `params`.
  expect(push.mock.calls).toEqual(isUser ? [['InstantPaymentGateway', params]] : []);
  if (isUser) {
    unmount();
    renderInApp(<InstantPaymentGatewayScreen {...getProps()} />, {store});
    await act(flushPromises);
    await act(flushPromises);
  }
  await (says ? screen.findByText(says) : waitFor(() => expect(mockBank?.address).toBe(opens)));
});
