import {getVisible, openApp} from './openApp';

test('dragging a row of the waiting list with a mouse shows and hides its delete button, and opens nothing', async () => {
  const {page, errors} = await openApp({address: '/profile/WaitingList'});
  const bin = getVisible(page, 'trash-0');
  await page.getByText('4 товара').waitFor();
  const {x, y, height} = (await bin.boundingBox()) ?? {x: 0, y: 0, height: 0};
  for (const distance of [-140, 140]) {
    await page.mouse.move(230, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(230 + distance, y + height / 2, {steps: 12});
    await page.mouse.up();
    await page.waitForTimeout(1000);
    expect(page.url()).toContain('WaitingList');
    expect((await bin.boundingBox())?.x).toBe(distance < 0 ? x - 98 : x);
  }
  await page.getByText('4 товара').waitFor();
  expect(errors).toEqual([]);
});

test('a user removes all items from the waiting list', async () => {
  const {page, errors} = await openApp({address: '/profile/WaitingList'});
  await page.getByText('4 товара').waitFor();
  for (const remaining of ['3 товара', '2 товара', '1 товар', 'Здесь пока ничего нет']) {
    await page.getByText('Что сделать').first().tap();
    await page.getByText('Убрать из списка').tap();
    await page.getByText(remaining).waitFor();
  }
  await page.getByText('Перейти к покупкам').tap();
  await page.getByText('Хиты продаж').waitFor();
  expect(errors).toEqual([]);
});
