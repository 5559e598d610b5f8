import type {Page} from 'playwright-core';
import {openApp} from './openApp';

/** Each press opens a page of the bank. */
const payAtBank = async (page: Page, button: string, way: string) => {
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', {name: button, exact: true}).first().tap();
  const bank = await opened;
  await bank.getByText(way, {exact: true}).tap();
};

/** Where a reload leads whoever has just ordered; this order the sample shop knows. */
const NEW_ORDER = '/StepsOrder/InstantPaymentGateway?orderId=283385186';

test('an order that was just placed is paid after a reload, too', async () => {
  const {page, errors} = await openApp({address: NEW_ORDER});
  await payAtBank(page, 'Перейти к оплате', 'Оплатить');
  await page.waitForURL(/OrderDone/);
  await page.getByTestId('done').tap();
  await page.waitForURL('http://localhost/profile/OrderHistory');
  expect(errors).toEqual([]);
});

const guest = {getUser: {ok: true, status: 200, data: {items: []}}};

test('a guest is referred to his mail: nobody tells him here whether he has paid', async () => {
  const {page, errors} = await openApp({address: NEW_ORDER, answers: guest});
  await page.getByText(/по ссылке из письма/).waitFor();
  await page.getByLabel('Закрыть окно').tap();
  await page.waitForURL('http://localhost/');
  expect(errors).toEqual([]);
});

test('no way back leads a guest into the checkout that his reload has ended', async () => {
  const {page, errors} = await openApp({address: '/cart', answers: guest});
  await page.getByTestId('checkoutButton').getByText('на сумму').tap();
  await page.getByText('Заказать без регистрации').tap();
  await page.getByText('Оставить', {exact: true}).filter({visible: true}).tap();
  await page.getByText('Выбрать', {exact: true}).filter({visible: true}).tap();
  await page.waitForURL(/SavedPickupPoints/);
  await page.evaluate(order => history.replaceState(history.state, '', order), NEW_ORDER);
  await page.reload();
  await page.getByText('Перейти к заказу').tap();
  await page.waitForURL(/SignScreens/);
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(errors).toEqual([]);
});

test('a refused card pays nothing, the next one pays the order', async () => {
  const {page, errors} = await openApp({address: '/profile/OrderHistory'});
  await page.getByText('Ждёт оплаты').first().tap();
  await payAtBank(page, 'Оплатить', 'Оплатить картой без денег');
  await page.getByText('Деньги пока не поступили').waitFor();
  await payAtBank(page, 'Вернуться к оплате', 'Оплатить');
  await page.getByTestId('itemsCount').getByText('Заказ принят в обработку').waitFor();

  await page.goBack();
  // The list of orders follows, too: one is left to pay.
  const unpaid = page.getByTestId('ordersList').getByText('Ждёт оплаты');
  await unpaid.nth(1).waitFor({state: 'detached'});
  await unpaid.tap();
  await page.getByRole('button', {name: 'Оплатить'}).tap();
  await page.getByText('Ждут оплаты (3/3)').waitFor();
  await payAtBank(page, 'Оплатить', 'Оплатить');
  await page.getByText('Ждут оплаты (2/3)').waitFor();
  expect(errors).toEqual([]);
});
