import {press, renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {stuffActions} from 'App/store/stuff';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {ChangePaymentModal} from './ChangePaymentModal';

const {instantCard, cash} = Constants.paymentTypes;
const items = [
  {id: instantCard, title: 'Картой', selected: true},
  {id: cash, title: 'Наличными'},
];

test.each([
  {
    name: 'if the user keeps the current payment method, the button starts the payment',
    presses: ['Оплатить'],
    changes: [],
    pays: [5],
  },
  {
    name: 'after a change to cash, the button doesn’t start a payment',
    presses: ['Наличными', 'Готово'],
    changes: [[5, cash]],
    pays: [],
  },
  {
    name: 'after a change to cash and back, the button pays by card',
    presses: ['Наличными', 'Картой', 'Оплатить'],
    changes: [
      [5, cash],
      [5, instantCard],
    ],
    pays: [5],
  },
])('$name', async ({presses, changes, pays}) => {
  const getPayments = mockSuccess({});
  const changePaymentType = mockSuccess();
  const {store} = startTestStore(
    {getPayments, changePaymentType, getOrderPaymentTypes: mockSuccess([{items}])} as never,
    ...orderBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  renderInApp(<ChangePaymentModal orderId={5} withButton />, {store});
  await press(...presses);
  expect(changePaymentType.mock.calls).toEqual(changes);
  expect(getPayments.mock.calls.map(([orderId]) => orderId)).toEqual(pays);
});
