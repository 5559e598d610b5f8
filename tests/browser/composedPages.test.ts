import {openApp} from './openApp';

test('a buyer walks through the page of a category, part after part, and on to all its goods', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=5117&level=1'});
  await page.getByText('Часто выбирают').waitFor();
  const end = page.getByRole('heading', {name: 'Со скидкой'});
  for (let steps = 0; steps < 20 && !(await end.isVisible()); steps += 1) {
    await page.mouse.move(195, 400);
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(200);
  }
  await end.waitFor();
  await page.mouse.wheel(0, -9000);
  await page.getByText('Все товары категории').tap();
  await page.getByTestId('itemBlock-0').first().waitFor();
  expect(errors).toEqual([]);
});

test('a page of a brand that fails says so, and comes with the next attempt', async () => {
  const {page, errors} = await openApp({
    address: '/home/TrademarkBushes?trademarkId=824',
    answers: {getTrademarkBlocks: {ok: false, status: 500}},
  });
  const retry = page.getByText('Обновить', {exact: true});
  await retry.waitFor();
  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await retry.tap();
  await page.getByText('Во что поиграем?').waitFor();
  expect(errors).toEqual([]);
});
