import {openApp} from './openApp';

test('a user cancels an order, rates another one and orders it again', async () => {
  const {page, errors} = await openApp({address: '/profile/OrderHistory'});
  await page.getByText('Заказ принят в обработку').tap();
  await page.getByTestId('modalPicker').tap();
  await page.getByText('Отменить заказ').tap();
  await page.getByText('Долго ждать').tap();
  await page.getByTestId('confirmButton').tap();
  await page.getByTestId('cancelTitle').waitFor({state: 'detached'});
  await page.getByText('Ждёт отмены', {exact: true}).waitFor();
  await page.goBack();
  await page.getByText('Ждёт отмены', {exact: true}).waitFor();

  await page.getByText('Получен').first().tap();
  await page.getByText('Оценить').tap();
  const form = page.getByTestId('orderFeedbackForm');
  await form.getByLabel('Рейтинг товара 5 звезд').tap();
  await page.getByText('Бережная упаковка').tap();
  await page.getByText('Готово').tap();
  await page.getByText('Спасибо за оценку!').waitFor();
  await page.getByText('Понятно').tap();
  await page.getByText('Оценить').waitFor({state: 'detached'});
  await page.getByText('Повторить заказ').tap();
  await page.getByText('Перейти к оформлению заказа').waitFor();
  expect(errors).toEqual([]);
});

test('if an order was opened from the profile, "back" returns to the profile, even after a reload', async () => {
  const {page, errors} = await openApp({address: '/profile'});
  const order = page.getByLabel(/^Заказ №.*Ждёт оплаты/).first();
  const shown = page.getByText('Способ доставки');
  await order.tap();
  await shown.waitFor();
  // Press "back" before the app has started again.
  await page.reload({waitUntil: 'domcontentloaded'});
  await page.goBack();
  await page.waitForURL('http://localhost/profile');

  await order.tap();
  await shown.waitFor();
  await page.reload();
  await shown.waitFor();
  // If a page adds a history entry before the first press, browsers skip all its entries, and
  // "back" would leave the shop.
  expect(await page.evaluate(() => history.state.isSecondEntry)).toBe(false);
  await page.goBack();
  await page.waitForURL('http://localhost/profile');
  expect(errors).toEqual([]);
});
