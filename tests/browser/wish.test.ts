import {openApp, scrollTo} from './openApp';

test('a user adds favourites to a new list, and a favourite disappears only after the server has removed it', async () => {
  const {page, errors} = await openApp({address: '/wish'});
  const cards = page.getByTestId('wishList').getByTestId(/^itemBlock-/);
  const names = cards.getByTestId('itemName');
  await names.nth(1).waitFor();
  const [first = '', second = ''] = await names.allTextContents();
  await cards.first().click({delay: 700});
  await cards.nth(0).tap();
  await cards.nth(1).tap();
  await page.getByText('Выбрано: 2').waitFor();
  await page.getByTestId('addToCollection').tap();
  await page.getByLabel('Добавить список').tap();
  await page.getByTestId('collectionName').fill('Детям');
  await page.getByText('Готово').tap();
  await page.getByText('2 товара в списке').waitFor();
  await page.getByText('Перейти').tap();
  await page.getByText('2 товара', {exact: true}).waitFor();
  await page.reload();
  await page.getByLabel('Вернуться назад').waitFor();
  await page.getByLabel('Вернуться назад').tap();

  const remove = async () => {
    await page.getByLabel('Подробнее').first().tap();
    await page.getByTestId('Удалить из избранного').tap();
  };
  await names.getByText(first).waitFor();
  const rejection = {removeItemsFromWishList: {ok: false, status: 500}};
  await page.evaluate(answers => Object.assign(window, {sampleAnswers: answers}), rejection);
  await remove();
  await page.getByText('Не удалось удалить из избранного. Попробуйте ещё раз').waitFor();
  await names.getByText(first).waitFor();
  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await remove();
  await names.getByText(first).waitFor({state: 'detached'});
  await names.getByText(second).waitFor();
  expect(errors).toEqual([]);
});

test('a list of favourites that was opened from the cart stays open', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const more = page.getByTestId('moreWish');
  await page.getByTestId('checkoutButton').waitFor();
  await scrollTo(page, more);
  await more.tap();
  await page.getByTestId('collectionRow-Подарки').tap();
  await page.getByText('6 товаров').waitFor();
  await page.waitForTimeout(1000);
  expect(await page.getByText('6 товаров').isVisible()).toBe(true);
  expect(errors).toEqual([]);
});

test('while the user selects favourites, cards side by side have the same height', async () => {
  const {page, errors} = await openApp({address: '/wish'});
  await page.getByTestId('collectionRow-Подарки').tap();
  await page.getByText('6 товаров').waitFor();
  const cards = page.getByTestId(/^itemBlock-/).filter({visible: true});
  await cards.first().click({delay: 700});
  await page.getByText('Выбрано: 0').waitFor();
  const getHeights = () =>
    Promise.all([0, 1].map(async index => (await cards.nth(index).boundingBox())?.height));
  const [left, right] = await getHeights();
  expect(right).toBe(left);
  expect(errors).toEqual([]);
});

test('a comparison first shows only the differences between items, and closes when its last item is removed', async () => {
  const {page, errors} = await openApp({address: '/home/ComparisonList'});
  await page.getByTestId('collectionRow-Мячи и ракетки').tap();
  const weight = page.getByTestId('row-Вес, г');
  await weight.waitFor();
  const rows = page.getByTestId(/^row-/);
  const differing = await rows.count();
  await page.getByLabel('Только различия').tap();
  expect(await rows.count()).toBeGreaterThan(differing);

  await page.getByTestId('removeFromCompareButton').first().tap();
  await page.getByText('1 из 1').waitFor();
  await page.getByTestId('addItemToCompare').waitFor();
  await page.getByTestId('removeFromCompareButton').tap();
  await page.getByTestId('collectionRow-Одежда').waitFor();
  expect(await page.getByTestId('collectionRow-Мячи и ракетки').count()).toBe(0);
  expect(errors).toEqual([]);
});
