import {fireEvent, screen, within} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

/** Where the first button of the bank's page leads. */
const getPaidAddress = (page: string) => /href="([^"]+)"/.exec(decodeURIComponent(page))?.[1];

test('a buyer orders as he did last time, pays at the bank and finds his order', async () => {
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
  const url = getPaidAddress(bank.props.source.uri);
  fireEvent(bank, 'shouldStartLoadWithRequest', {url, isTopFrame: true});
  await screen.findByText('Спасибо за заказ');
  await tap(screen.findByTestId('done'));
  // Its spaces are of another kind there.
  await screen.findByText(new RegExp(` на ${sum.replace(/\s/g, '\\s')}$`));
});
