import {fireEvent, screen, within} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

/** The first link on the bank's page is the button that pays the order. */
const findPaymentLink = (page: string) => /href="([^"]+)"/.exec(decodeURIComponent(page))?.[1];

test('a returning user orders with their previous choices, pays at the bank and finds the order', async () => {
  startApp();
  await tap(screen.findByTestId('TabCart'));
  await tap(screen.findByTestId('checkoutButton'));
  await tap(screen.findByText('Оставить'));
  await tap(screen.findByText('Перейти к данным получателя'));
  await tap(screen.findByText('Перейти к способам оплаты'));
  await tap(screen.findByText('Проверить детали заказа'));

  const total = within(await screen.findByTestId('cost-Итого'));
  const sum: string = (await total.findByText(/₽$/)).props.children;
  await tap(screen.findByRole('checkbox', {name: /^Принимаю/}));
  await tap(screen.findByRole('checkbox', {name: /^Ознакомлен/}));
  await tap(screen.findByText('Оплатить заказ'));

  const bank = await screen.findByTestId('foreignPage');
  const url = findPaymentLink(bank.props.source.uri);
  fireEvent(bank, 'shouldStartLoadWithRequest', {url, isTopFrame: true});
  await screen.findByText('Спасибо за заказ');
  await tap(screen.findByTestId('done'));
  // The list of orders uses another kind of space in sums.
  await screen.findByText(new RegExp(` на ${sum.replace(/\s/g, '\\s')}$`));
});
