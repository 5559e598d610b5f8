/*
 * Tests the payment page from the first status check to `onFinish`, with a test store and mock API
 * methods. `pay` queues the server's answers, renders the page and lets it settle. The tests then
 * act as the user: they press buttons, report events through the captured props of the bank's
 * page, or return to the app with `comeBack`. The answers are used up in order, so their sequence
 * has to match the checks that the page makes.
 */
import type {Api} from 'App/api/Api';
import type {ExternalPageProps} from 'App/components/externalPage/ExternalPage';
import {press, renderInApp} from 'App/components/renderInApp';
import type {OpenedPayment} from 'App/helpers/order/paymentPage';
import * as externalTab from 'App/platform/externalTab';
import * as links from 'App/platform/openOutside';
import {stuffActions} from 'App/store/stuff';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import {AppState} from 'react-native';
import {PaymentPage} from './PaymentPage';
import type {Payment} from './usePayment';

/**
 * Holds the latest props of the mocked bank page, so that tests can call its callbacks. Jest lifts
 * `jest.mock` above the imports and lets its factory use such outer variables if their names start
 * with `mock`.
 */
let mockBank: ExternalPageProps | undefined;
jest.mock('App/components/externalPage/ExternalPage', () => ({
  ExternalPage: (props: ExternalPageProps) => {
    mockBank = props;
    return null;
  },
}));
const listen = jest.spyOn(AppState, 'addEventListener');
// Without `mockClear`, `comeBack` would also call listeners registered by earlier tests.
beforeEach(() => {
  mockBank = undefined;
  listen.mockClear();
});

/**
 * Simulates the app's return to the foreground by calling the recorded `AppState` listeners. A
 * test with fake timers passes its own `wait` to advance them.
 */
const comeBack = (wait = flushPromises) =>
  act(async () => {
    for (const [, listener] of listen.mock.calls) {
      listener('active');
    }
    await wait();
  });

const invoice = {id: 50, hash: 'h', sum: 100};
const other = {id: 51, hash: 'o', sum: 200};
/**
 * `other` comes first, so a page that took the first invoice instead of number 50 would fail the
 * tests. An invoice in neither `items` nor `paid_items` counts as cancelled.
 */
const UNPAID = {items: [other, invoice]};
const PAID = {items: [other], paid_items: [invoice]};
const url = 'https://bank.example/pay';

type Options = {api?: object; payment?: Partial<Payment>; created?: OpenedPayment};

/** `answers` are the responses to successive status checks. Undefined means a failure. */
const pay = async (
  answers: (object | undefined)[],
  {api, payment = {isPressed: true}, created}: Options = {},
) => {
  // The last answer also becomes the default, so with `[UNPAID]` the invoice stays unpaid however
  // many checks follow.
  const getPayments = mockSuccess(answers.at(-1));
  for (const data of answers) {
    getPayments.mockResolvedValueOnce(
      data ? {ok: true, status: 200, data} : {ok: false, status: 500, problem: 'SERVER_ERROR'},
    );
  }
  const methods = {getPayments, orderPayment: mockSuccess({url, method: 'GET'}), ...api};
  const {store} = startTestStore(methods as unknown as Partial<Api>, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  const onFinish = jest.fn();
  renderInApp(
    <PaymentPage
      payment={{orderId: 5, paymentId: 50, secret: 's', ...payment}}
      created={created}
      onFinish={onFinish}
    />,
    {store},
  );
  // The status check, the payment request and the renders between them follow one another, so a
  // single flush could stop halfway.
  for (let turn = 0; turn < 4; turn++) {
    await act(flushPromises);
  }
  return {...methods, getPayments, onFinish};
};

/**
 * Calls `onDone` directly, without going through `decide`. The URL yields no links to a bank's
 * app, so `BankPage` sends `ended`.
 */
const finish = () =>
  act(async () => {
    mockBank?.onDone('https://www.tavimart.ru/order/done/5/');
    await flushPromises();
  });

test("after the user has finished on the bank's page, the payment isn't complete until the server confirms it", async () => {
  // The first answer is for the check before the payment, the second for the one after the bank's
  // page, and the third for the button press.
  const {orderPayment, onFinish} = await pay([UNPAID, UNPAID, PAID]);
  expect(orderPayment.mock.calls).toEqual([[50, 'h', undefined, 's']]);
  expect(mockBank?.address).toBe(url);
  await finish();
  await screen.findByText('Деньги пока не поступили');
  expect(onFinish).not.toHaveBeenCalled();
  await press('Проверить ещё раз');
  await waitFor(() => expect(onFinish.mock.calls).toEqual([[true, 'page']]));
  expect(orderPayment).toHaveBeenCalledTimes(1);
});

test('if the user returns from a bank app before the money has arrived, a message says so', async () => {
  const {onFinish} = await pay([UNPAID]);
  await act(async () => mockBank?.onReturn?.());
  // The message may take longer to appear than the one second that `findByText` waits by default.
  expect(await screen.findByText('Деньги пока не поступили', {}, {timeout: 3000})).toBeTruthy();
  expect(onFinish).not.toHaveBeenCalled();
});

test('if the check after the payment fails, a message says that the result of the payment is unknown', async () => {
  const {onFinish} = await pay([UNPAID, undefined]);
  await finish();
  await screen.findByText('Мы ещё не\u00a0знаем, прошла ли оплата');
  expect(onFinish).not.toHaveBeenCalled();
});

test.each([
  {when: 'they have finished on the bank’s page', leaveBank: finish},
  {
    when: 'they confirm it after returning from a bank app',
    leaveBank: () => act(async () => mockBank?.onReturn?.()),
    presses: ['Готово'],
  },
])(
  'a guest’s payment is complete when $when, without a status check',
  async ({leaveBank, presses = []}) => {
    // The payment is already open, so the page starts without asking the server and `answers` can
    // be empty.
    const created = {channel: 'page', gateway: {url, method: 'GET'}} as const;
    const {getPayments, onFinish} = await pay([], {
      payment: {isGuest: true, secret: undefined},
      created,
    });
    await comeBack();
    expect(onFinish).not.toHaveBeenCalled();
    await leaveBank();
    await press(...presses);
    expect(onFinish.mock.calls).toEqual([[true, 'page']]);
    expect(getPayments).not.toHaveBeenCalled();
  },
);

const AGAIN = 'Обновить';

test("if the payment can't be opened, the empty browser tab that was opened for it closes", async () => {
  const closeExternalTab = jest.spyOn(externalTab, 'closeExternalTab');
  await pay([undefined]);
  expect(screen.getByText(AGAIN)).toBeTruthy();
  // The page is still mounted, so this call comes from the failure and not from the cleanup on
  // unmount.
  expect(closeExternalTab).toHaveBeenCalledTimes(1);
});

// `payments` is the expected number of `orderPayment` calls. The channel in `finishCalls` is
// undefined because these payments end before anything was opened.
test.each([
  {
    name: 'an invoice that is already paid isn’t paid again',
    answers: [PAID],
    payments: 0,
    finishCalls: [[true, undefined]],
  },
  {
    name: 'if the invoice was cancelled, the payment page closes',
    answers: [{items: [other]}],
    payments: 0,
    finishCalls: [[false, undefined]],
  },
  {
    name: 'if the check before the payment fails, nothing is paid',
    answers: [undefined],
    payments: 0,
    finishCalls: [],
  },
  {
    name: 'if the check before the payment fails, the retry finds out that the invoice is already paid',
    answers: [undefined, PAID],
    presses: [AGAIN],
    payments: 0,
    finishCalls: [[true, undefined]],
  },
  {
    name: 'if the response to a payment was lost, the retry doesn’t pay again',
    answers: [UNPAID, PAID],
    api: {orderPayment: mockClientError()},
    presses: [AGAIN],
    payments: 1,
    finishCalls: [[true, undefined]],
  },
  {
    name: 'after a link has opened the payment page, the payment doesn’t start by itself',
    answers: [UNPAID],
    payment: {},
    payments: 0,
    finishCalls: [],
  },
  {
    name: 'after a link has opened the payment page, the payment starts when the user confirms it',
    answers: [UNPAID],
    payment: {},
    presses: ['Перейти к оплате'],
    payments: 1,
    finishCalls: [],
  },
  {
    name: 'if the payment can’t be opened, the user can retry',
    answers: [UNPAID, UNPAID],
    api: {orderPayment: mockClientError()},
    presses: [AGAIN],
    payments: 2,
    finishCalls: [],
  },
  {
    name: 'if a reload has lost the chosen credit line, the payment page closes',
    answers: [{items: [{...invoice, credit_limits: [{}, {}]}]}],
    payments: 0,
    finishCalls: [[false, undefined]],
  },
])('$name', async props => {
  // For rows without `payment`, the undefined value lets the default of `pay` apply, with
  // `isPressed` set. An empty object has no `isPressed`, so the page asks for a confirmation
  // first.
  const {orderPayment, onFinish} = await pay(props.answers, {
    api: props.api,
    payment: props.payment,
  });
  await press(...(props.presses ?? []));
  await act(flushPromises);
  expect(orderPayment).toHaveBeenCalledTimes(props.payments);
  expect(onFinish.mock.calls).toEqual(props.finishCalls);
});

test('if the money arrives after the user has returned to the app, the payment finishes automatically', async () => {
  const {onFinish} = await pay([UNPAID, UNPAID, PAID]);
  // The page is open and unpaid by now. The check on return still finds no money, and a later one
  // does, so `onFinish` is called between one and six seconds after the return.
  jest.useFakeTimers();
  await comeBack(() => jest.advanceTimersByTimeAsync(1000));
  expect(onFinish).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  // Restored before the last assertion, so that its failure wouldn't leave fake timers to the next
  // test.
  jest.useRealTimers();
  expect(onFinish.mock.calls).toEqual([[true, 'page']]);
});

test('the list of banks stays on screen until the server confirms the payment', async () => {
  const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue(true);
  const getQrPaymentStatus = mockSuccess({status: 'new'});
  // The first request for the banks fails, so the test also covers the retry button of the list.
  const getQRPayment = mockClientError();
  const bank_list = [{bankName: 'Сосна', link: 'bank100://pay'}];
  const {onFinish, orderPayment} = await pay([UNPAID], {
    api: {getQRPayment, getQrPaymentStatus},
    payment: {isPressed: true, isSBP: true},
  });
  getQRPayment.mockResolvedValue({ok: true, status: 200, data: {bank_list}} as never);
  await press(AGAIN, 'Сосна');
  expect(openOutside.mock.calls).toEqual([['bank100://pay']]);
  expect(screen.queryByText('Деньги пока не поступили')).toBeNull();
  await comeBack();
  expect(screen.getByText('Деньги пока не поступили')).toBeTruthy();
  expect(screen.getByText('Сосна')).toBeTruthy();
  // The failure applies to one check. It replaces the message about missing money with the one
  // about an unknown result.
  getQrPaymentStatus.mockResolvedValueOnce({ok: false, status: 500} as never);
  await comeBack();
  expect(screen.getByText(/Не удалось узнать, прошла ли оплата/)).toBeTruthy();
  getQrPaymentStatus.mockResolvedValue({ok: true, status: 200, data: {status: 'done'}});
  await comeBack();
  expect(onFinish.mock.calls).toEqual([[true, 'banks']]);
  expect(orderPayment).toHaveBeenCalledTimes(1);
});
