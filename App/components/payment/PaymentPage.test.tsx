import type {Api} from 'App/api/Api';
import type {ForeignPageProps} from 'App/components/foreignPage/ForeignPage';
import {press, renderInApp} from 'App/components/renderInApp';
import * as links from 'App/platform/openOutside';
import {stuffActions} from 'App/store/stuff';
import {orderBindings} from 'App/workers/order/orderBindings';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import {AppState} from 'react-native';
import {PaymentPage} from './PaymentPage';

let mockBank: ForeignPageProps | undefined;
jest.mock('App/components/foreignPage/ForeignPage', () => ({
  ForeignPage: (props: ForeignPageProps) => {
    mockBank = props;
    return null;
  },
}));
const listen = jest.spyOn(AppState, 'addEventListener');
beforeEach(() => {
  mockBank = undefined;
  listen.mockClear();
});

const comeBack = (wait = settle) =>
  act(async () => {
    for (const [, listener] of listen.mock.calls) {
      listener('active');
    }
    await wait();
  });

const invoice = {id: 50, hash: 'h', sum: 100};
const other = {id: 51, hash: 'o', sum: 200};
const UNPAID = {items: [invoice, other]};
const PAID = {items: [other], paid_items: [invoice]};
const url = 'https://bank.example/pay';

/** `answers`: what the server says of the invoices, time after time. */
const pay = async (answers: (object | undefined)[], api: object = {}, isSBP?: boolean) => {
  const getPayments = answer(answers.at(-1));
  for (const data of answers) {
    getPayments.mockResolvedValueOnce(
      data ? {ok: true, status: 200, data} : {ok: false, status: 500, problem: 'SERVER_ERROR'},
    );
  }
  const methods = {getPayments, orderPayment: answer({url, method: 'GET'}), ...api};
  const {store} = startTestStore(methods as unknown as Partial<Api>, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  const onOver = jest.fn();
  renderInApp(
    <PaymentPage payment={{orderId: 5, paymentId: 50, secret: 's', isSBP}} onOver={onOver} />,
    {store},
  );
  for (let turn = 0; turn < 4; turn++) {
    await act(settle);
  }
  return {...methods, onOver};
};

test('the end of the bank’s page is no payment: the server’s word is', async () => {
  const {orderPayment, onOver} = await pay([UNPAID, UNPAID, PAID]);
  expect(orderPayment.mock.calls).toEqual([[50, 'h', undefined, 's']]);
  expect(mockBank?.address).toBe(url);
  await act(async () => {
    mockBank?.onDone('https://www.tavimart.ru/order/done/5/');
    await settle();
  });
  await screen.findByText('Деньги пока не поступили');
  expect(onOver).not.toHaveBeenCalled();
  await press('Проверить ещё раз');
  await waitFor(() => expect(onOver.mock.calls).toEqual([[true, 'page']]));
  expect(orderPayment).toHaveBeenCalledTimes(1);
});

const AGAIN = 'Обновить';

test.each([
  {what: 'paid before', answers: [PAID], payments: 0, over: [[true, undefined]]},
  {what: 'cancelled', answers: [{items: [other]}], payments: 0, over: [[false, undefined]]},
  {what: 'unknown', answers: [undefined], payments: 0, over: []},
  {
    what: 'known later',
    answers: [undefined, PAID],
    presses: [AGAIN],
    payments: 0,
    over: [[true, undefined]],
  },
  {
    what: 'paid, although the answer was lost',
    answers: [UNPAID, PAID],
    api: {orderPayment: refuse()},
    presses: [AGAIN],
    payments: 1,
    over: [[true, undefined]],
  },
  {
    what: 'refused, and then paid',
    answers: [UNPAID, UNPAID],
    api: {orderPayment: refuse()},
    presses: [AGAIN],
    payments: 2,
    over: [],
  },
  {
    what: 'to be paid by a credit line that nobody knows any more',
    answers: [{items: [{...invoice, credit_limits: [{}, {}]}]}],
    payments: 0,
    over: [[false, undefined]],
  },
])('an invoice that is $what is asked to be paid $payments times', async props => {
  const {orderPayment, onOver} = await pay(props.answers, props.api);
  await press(...(props.presses ?? []));
  await act(settle);
  expect(orderPayment).toHaveBeenCalledTimes(props.payments);
  expect(onOver.mock.calls).toEqual(props.over);
});

test('a payment that the server hears of later than the buyer ends by itself', async () => {
  const {onOver} = await pay([UNPAID, UNPAID, PAID]);
  jest.useFakeTimers();
  await comeBack(() => jest.advanceTimersByTimeAsync(1000));
  expect(onOver).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  jest.useRealTimers();
  expect(onOver.mock.calls).toEqual([[true, 'page']]);
});

test('the banks stay on offer until one of them has paid', async () => {
  const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue(true);
  const getQrPaymentStatus = answer({status: 'new'});
  const getQRPayment = refuse();
  const bank_list = [{bankName: 'Сосна', link: 'bank100://pay'}];
  const {onOver, orderPayment} = await pay([UNPAID], {getQRPayment, getQrPaymentStatus}, true);
  getQRPayment.mockResolvedValue({ok: true, status: 200, data: {bank_list}} as never);
  await press(AGAIN, 'Сосна');
  expect(openOutside.mock.calls).toEqual([['bank100://pay']]);
  await comeBack();
  expect(screen.getByText('Сосна')).toBeTruthy();
  getQrPaymentStatus.mockResolvedValueOnce({ok: false, status: 500} as never);
  await comeBack();
  expect(screen.getByText(/Не удалось узнать, прошла ли оплата/)).toBeTruthy();
  getQrPaymentStatus.mockResolvedValue({ok: true, status: 200, data: {status: 'done'}});
  await comeBack();
  expect(onOver.mock.calls).toEqual([[true, 'banks']]);
  expect(orderPayment).toHaveBeenCalledTimes(1);
});
