import {fireEvent, screen, within} from '@testing-library/react-native';
import {goBack, startApp, tap} from './startApp';

test('a user finds a mug in another colour, adds it to the cart and continues to the notice before the checkout', async () => {
  startApp();
  await screen.findByText('24'); // items in the cart
  await tap(screen.findByRole('link', {name: /^Кружка «Утро»/}));
  await tap(screen.findByRole('radio', {name: 'Мятная'}));
  await tap(screen.findByTestId('addToCart'));
  await screen.findByText('25');
  goBack();
  await screen.findByText('Хиты продаж');

  await tap(screen.findByTestId('TabCart'));
  const row = within(await screen.findByTestId('itemRowBlock-0'));
  row.getByText(/мятная/);
  fireEvent.press(row.getByTestId('plusButton'));
  expect(row.getByLabelText('Количество товара')).toHaveDisplayValue('2');
  // The pressed button opens the next page once the new total has loaded.
  await tap(screen.findByTestId('checkoutButton'));
  await screen.findByText('Температурные ограничения');
});
