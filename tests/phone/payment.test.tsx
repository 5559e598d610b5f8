import {payInvoice} from 'App/fixtures/shop/orders';
import {getInstance} from 'App/navigation/navigationHandle';
import {screen, waitFor} from '@testing-library/react-native';
import {AppState, Linking} from 'react-native';
import {goBack, startApp, tap} from './startApp';

const getPage = () => getInstance()?.getCurrentRoute()?.name;

test('after the user pays in a bank app, the thank-you page appears, and "back" skips the payment pages', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest
    .spyOn(Linking, 'openURL')
    .mockImplementation(async link => payInvoice(Number(link.split('/').at(-1))));
  startApp();
  await tap(screen.findByText(/^Оплатить 2/));
  await tap(screen.findByText('Система быстрых платежей'));
  await tap(screen.findByRole('button', {name: 'Оплатить', busy: false}));
  await tap(screen.findByText('Маяк'));
  for (const [, listener] of listen.mock.calls) {
    listener('active');
  }
  await tap(screen.findByTestId('done'));
  await screen.findByTestId('ordersList');
  goBack();
  await waitFor(() => expect(getPage()).not.toBe('OrderHistory'));
  expect(getPage()).toBe('Profile');
});
