import {openApp} from './openApp';

test('a user adds the cart to an existing order, and "back" skips the page where they chose that order', async () => {
  const {page, errors} = await openApp({address: '/profile/OrderHistory'});
  const accepted = page.getByText('Заказ принят в обработку').locator('..');
  const [, id = ''] = /№ (\d+)/.exec((await accepted.textContent()) ?? '') ?? [];
  // The sample shop can add items only to orders of the last 24 hours, so make it offer this order.
  await page.evaluate(
    orderId =>
      Object.assign(window, {
        sampleAnswers: {getOrderAdditional: {ok: true, data: {items: [{id: orderId}]}}},
      }),
    Number(id),
  );

  await page.getByTestId('TabCart').tap();
  const checkout = page.getByTestId('checkoutButton');
  await checkout.getByText('на сумму').waitFor();
  await checkout.tap();
  await page.getByText('Оставить', {exact: true}).locator('visible=true').tap();
  await page.getByTestId(`activeOrder-${id}`).getByText('Добавить в заказ').tap();

  await page.getByText('Ваш заказ дополнен').waitFor();
  await page.getByTestId('done').tap();
  await page.getByText(/^23 товара на/).waitFor();
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(errors).toEqual([]);
});
