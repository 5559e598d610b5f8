import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const payAtBank = async (page: Page, button: string, method: string) => {
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', {name: button, exact: true}).first().tap();
  const bank = await opened;
  await bank.getByText(method, {exact: true}).tap();
};

/** Opening this URL is like reloading the payment page of an order from the sample shop. */
const PAYMENT_PAGE = '/StepsOrder/InstantPaymentGateway?orderId=283385186';

test('after a reload of the payment page, a new order can still be paid', async () => {
  const {page, errors} = await openApp({address: PAYMENT_PAGE});
  await payAtBank(page, 'Перейти к оплате', 'Оплатить');
  await page.waitForURL(/OrderDone/);
  await page.getByTestId('done').tap();
  await page.waitForURL('http://localhost/profile/OrderHistory');
  expect(errors).toEqual([]);
});

const guest = {getUser: {ok: true, status: 200, data: {items: []}}};

test('if a guest reloads the payment page, the app says that they can check the payment through the link in their email', async () => {
  const {page, errors} = await openApp({address: PAYMENT_PAGE, answers: guest});
  await page.getByText(/ссылку из письма/).waitFor();
  await page.getByLabel('Закрыть окно').tap();
  await page.waitForURL('http://localhost/');
  expect(errors).toEqual([]);
});

test('if a guest reloads the payment page and opens the sign-in, "back" leads to the cart, not to the checkout', async () => {
  const {page, errors} = await openApp({address: '/cart', answers: guest});
  await page.getByTestId('checkoutButton').getByText('на сумму').tap();
  await page.getByText('Заказать без регистрации').tap();
  await page.getByText('Оставить', {exact: true}).filter({visible: true}).tap();
  await page.getByText('Выбрать', {exact: true}).filter({visible: true}).tap();
  await page.waitForURL(/SavedPickupPoints/);
  await page.evaluate(url => history.replaceState(history.state, '', url), PAYMENT_PAGE);
  await page.reload();
  await page.getByText('Перейти к заказу').tap();
  await page.waitForURL(/SignScreens/);
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(errors).toEqual([]);
});

test('after their card is rejected, the user pays for the order with another card', async () => {
  const {page, errors} = await openApp({address: '/profile/OrderHistory'});
  await page.getByText('Ждёт оплаты').first().tap();
  await payAtBank(page, 'Оплатить', 'Оплатить картой без денег');
  await page.getByText('Деньги пока не поступили').waitFor();
  await payAtBank(page, 'Вернуться к оплате', 'Оплатить');
  await page.getByTestId('itemsCount').getByText('Заказ принят в обработку').waitFor();

  await page.goBack();
  // The list of orders is updated, too: one unpaid order is left.
  const unpaid = page.getByTestId('ordersList').getByText('Ждёт оплаты');
  await unpaid.nth(1).waitFor({state: 'detached'});
  await unpaid.tap();
  await page.getByRole('button', {name: 'Оплатить'}).tap();
  await page.getByText('Ждут оплаты (3/3)').waitFor();
  await payAtBank(page, 'Оплатить', 'Оплатить');
  await page.getByText('Ждут оплаты (2/3)').waitFor();
  expect(errors).toEqual([]);
});
