import {openApp} from './openApp';

test('a user selects a gift in the cart and removes it again', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByText('Выбрать подарок').tap();
  await page.getByText('Выбрано подарков: 0 из 2').waitFor();
  await page.getByText('Выбрать', {exact: true}).filter({visible: true}).first().tap();
  await page.getByText('Выбрано подарков: 1 из 2').waitFor();
  await page.getByText('Готово').tap();
  await page.getByText('Заменить подарок').tap();
  await page.getByText('Отменить').tap();
  await page.getByText('Выбрано подарков: 0 из 2').waitFor();
  await page.goBack();
  await page.getByText('Выбрать подарок').waitFor();
  expect(await page.getByText('Заменить подарок').count()).toBe(0);
  expect(errors).toEqual([]);
});

test("a user removes all items that can't be shipped in frost from the cart", async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByText('Показать', {exact: true}).locator('visible=true').first().tap();
  const list = page.getByTestId('temperature');
  const name = await list.getByTestId('itemName').first().innerText();
  await page.getByText('Удалить').tap();
  await list.waitFor({state: 'detached'});
  await page.getByText(name).waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});
