import {openApp} from './openApp';

test('the cart joins an order already placed, and nobody gets back to where it was pressed', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const checkout = page.getByTestId('checkoutButton');
  await checkout.getByText('на сумму').waitFor();
  await checkout.tap();
  await page.getByText('Оставить', {exact: true}).locator('visible=true').tap();

  const order = page.getByTestId(/^activeOrder-/);
  const id = (await order.getAttribute('data-testid'))?.split('-')[1] ?? '';
  await order.getByText('1 товар на').waitFor();
  await order.getByText('Добавить в заказ').tap();

  await page.getByText('Ваш заказ дополнен').waitFor();
  await page.getByTestId('done').tap();
  const row = page.getByText(`№ ${id}`).locator('visible=true');
  await row.waitFor();
  await page.getByText(/^23 товара на/).waitFor();

  await page.goBack();
  await page.getByTestId('activeOrdersScreen').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});
