import {renderInApp} from 'App/components/renderInApp';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import PaymentCardsScreen from './PaymentCardsScreen';

test('a guest is asked to sign in, and sees no card of the buyer before him', () => {
  const {store} = startTestStore({});
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(paymentCardActions.getPaymentCardsRequest({question: 'all'}));
  store.dispatch(
    paymentCardActions.getPaymentCardsSuccess([{card: '1', cardLabel: '•• 1234', date_out: ''}]),
  );
  store.dispatch(userActions.sessionLost(1));
  const route = {key: 'cards', name: 'PaymentCards', params: {fromPersonal: true}} as const;
  const navigation = {setParams: jest.fn()} as never;
  renderInApp(<PaymentCardsScreen navigation={navigation} route={route} />, {store});
  screen.getByText('Войти');
  expect(screen.queryByText('•• 1234')).toBeNull();
});
