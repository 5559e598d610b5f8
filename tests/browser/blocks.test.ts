import {openApp} from './openApp';

test('a buyer empties the waiting list, which the server composes', async () => {
  const {page, errors} = await openApp({address: '/profile/WaitingList'});
  await page.getByText('2 товара').waitFor();
  for (const left of ['1 товар', 'Здесь пока ничего нет']) {
    await page.getByText('Что сделать').first().tap();
    await page.getByText('Убрать из списка').tap();
    await page.getByText(left).waitFor();
  }
  await page.getByText('Перейти к покупкам').tap();
  await page.getByText('Хиты продаж').waitFor();
  expect(errors).toEqual([]);
});
