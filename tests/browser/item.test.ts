import {openApp} from './openApp';

test('a pressed card leads to its page, on which another colour is chosen and bought', async () => {
  const {page, errors} = await openApp();
  const card = page.getByRole('link', {name: 'Кружка «Утро», 350 мл, сиреневая'}).first();
  await card.scrollIntoViewIfNeeded();
  await card.tap();
  const name = page.locator('[data-testid^="itemNameCard-"]');
  await name.filter({hasText: 'сиреневая'}).waitFor();

  const variants = page.getByTestId('itemViewInfo');
  await variants.getByRole('radio', {name: 'Мятная'}).tap();
  await name.filter({hasText: 'мятная'}).waitFor();
  await page.getByTestId('addToCart').tap();
  await page.getByTestId('tabCart-badge').filter({hasText: '25'}).waitFor();

  // What was chosen stands there after a reload, too.
  await page.reload();
  await name.filter({hasText: 'мятная'}).waitFor();
  await page.goBack();
  await card.waitFor();
  expect(errors).toEqual([]);
});

test('a double press on a card opens its page, and nothing that stands there', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  await page
    .getByRole('link', {name: /^Товар/})
    .first()
    .dblclick();
  // An opened photo would cover it.
  await page.getByTestId('addToCart').tap();
  await page.getByTestId('tabCart-badge').filter({hasText: '25'}).waitFor();
  expect(errors).toEqual([]);
});
