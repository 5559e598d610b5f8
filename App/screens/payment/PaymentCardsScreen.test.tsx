import {renderInApp} from 'App/components/renderInApp';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import type {UnknownAction} from 'redux';
import PaymentCardsScreen from './PaymentCardsScreen';

const open = (...actions: UnknownAction[]) => {
  const getPaymentCards = mockSuccess([{card: '2', cardLabel: '•• 5678', date_out: ''}]);
  const {store} = startTestStore({getPaymentCards}, ...orderBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(paymentCardActions.getPaymentCardsRequest({queryKey: 'all'}));
  store.dispatch(
    paymentCardActions.getPaymentCardsSuccess([{card: '1', cardLabel: '•• 1234', date_out: ''}]),
  );
  for (const action of actions) {
    store.dispatch(action);
  }
  const route = {key: 'cards', name: 'PaymentCards', params: {fromPersonal: true}} as const;
  const navigation = {setParams: jest.fn()} as never;
  renderInApp(<PaymentCardsScreen navigation={navigation} route={route} />, {store});
  return store;
};

test('after a lost session, the page of saved payment cards hides them and asks the user to sign in', () => {
  open(userActions.sessionLost(1));
  screen.getByText('Войти');
  expect(screen.queryByText('•• 1234')).toBeNull();
});

test('saved payment cards that were changed elsewhere are updated without a message', async () => {
  const {getState} = open();
  screen.getByText('•• 1234');
  await screen.findByText('•• 5678');
  expect(screen.queryByText('•• 1234')).toBeNull();
  expect(getState().stuff.toastMessages).toEqual([]);
});
