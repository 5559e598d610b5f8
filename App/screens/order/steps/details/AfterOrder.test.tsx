import type {ForeignPageProps} from 'App/components/foreignPage/ForeignPage';
import {renderInApp} from 'App/components/renderInApp';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import InstantPaymentGatewayScreen from 'App/screens/payment/InstantPaymentGatewayScreen';
import {placingActions} from 'App/store/order/placing';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {answer, settle, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import {AfterOrder} from './AfterOrder';

let mockBank: ForeignPageProps | undefined;
jest.mock('App/components/foreignPage/ForeignPage', () => ({
  ForeignPage: (props: ForeignPageProps) => {
    mockBank = props;
    return null;
  },
}));

const push = jest.fn();
beforeAll(() =>
  setInstance({push, getCurrentRoute: () => undefined} as unknown as NavigationHandle),
);
afterAll(() => setInstance());
beforeEach(() => push.mockClear());

const order = {id: 5, payment_id: 50, payment_form_data: {url: 'https://bank.example/pay'}};
const forbidden = jest.fn(async () => ({ok: false, status: 403}));

test.each([
  {who: 'a guest whose bank is done', hasPaid: true, opens: 'OrderDone'},
  {who: 'a guest who has closed its page', says: /не знаем, прошла ли оплата.*из письма/},
  {who: 'a user who has paid', isUser: true, hasPaid: true, invoices: [], opens: 'OrderDone'},
  {
    who: 'a user with another invoice to pay',
    isUser: true,
    hasPaid: true,
    invoices: [{id: 51}],
    says: /ждёт оплаты/,
  },
])('$who is led on', async ({isUser, hasPaid, invoices, opens, says}) => {
  const getPayments = invoices ? answer({items: invoices, paid_items: [{id: 50}]}) : forbidden;
  const {store} = startTestStore({getPayments: getPayments as never}, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  if (isUser) {
    store.dispatch(userActions.userSuccess({id: 1}));
  }
  store.dispatch(placingActions.createOrderSuccess(order));
  store.dispatch(placingActions.setOrderProgress('paying'));

  const goBack = jest.fn();
  const props = {navigation: {goBack}} as unknown as ScreenProps<'InstantPaymentGateway'>;
  const {unmount} = renderInApp(<InstantPaymentGatewayScreen {...props} />, {store});
  if (hasPaid) {
    act(() => mockBank?.onDone('https://www.tavimart.ru/order/done/5/'));
    await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));
  }
  unmount();

  renderInApp(<AfterOrder order={order} />, {store});
  await act(settle);
  await waitFor(() => expect(push.mock.calls[0]?.[0]).toBe(opens));
  if (says) {
    await screen.findByText(says);
  }
  expect(forbidden).not.toHaveBeenCalled();
});
