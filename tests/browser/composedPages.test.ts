import {openApp, recoverOnPress, scrollTo} from './openApp';

test('a user scrolls through the blocks of a category page and opens the list of all items in the category', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=5117&level=1'});
  await page.getByText('Часто выбирают').waitFor();
  await scrollTo(page, page.getByRole('heading', {name: 'Со скидкой'}));
  await page.mouse.wheel(0, -9000);
  await page.getByText('Все товары категории').tap();
  await page.getByTestId('itemBlock-0').first().waitFor();
  expect(errors).toEqual([]);
});

test('a brand page that fails to load shows a retry button, which loads it', async () => {
  const {page, errors} = await openApp({
    address: '/home/TrademarkBushes?trademarkId=824',
    answers: {getTrademarkBlocks: {ok: false, status: 500}},
  });
  const retry = page.getByText('Обновить', {exact: true});
  await retry.waitFor();
  await recoverOnPress(page);
  await retry.tap();
  await page.getByText('Во что поиграем?').waitFor();
  expect(errors).toEqual([]);
});
