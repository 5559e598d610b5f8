import {openApp} from './openApp';

test('a user opens an item from its card, selects another colour and adds it to the cart', async () => {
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

  // The selected colour is still there after a reload.
  await page.reload();
  await name.filter({hasText: 'мятная'}).waitFor();
  await page.goBack();
  await card.waitFor();
  expect(errors).toEqual([]);
});

test("a double press on a card opens the item's page, and nothing on that page", async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  const card = page.getByRole('link', {name: /^Товар/}).first();
  // Load the code of the item's page. Otherwise, the second press would only reach a loader.
  await card.tap();
  await page.getByTestId('addToCart').waitFor();
  await page.goBack();
  await card.dblclick();
  // Anything that the second press has opened would cover this button.
  await page.getByTestId('addToCart').tap();
  await page.getByTestId('tabCart-badge').filter({hasText: '25'}).waitFor();
  expect(errors).toEqual([]);
});

test('an item description from the website is as high as its content, and its links open in the app', async () => {
  const item = {id: 5, sid: 50, name: 'Чайник', price: 990, hasDescription: true};
  const {page, errors} = await openApp({
    address: '/home/ItemView?itemId=5',
    answers: {getItem: {ok: true, status: 200, data: item}},
  });
  await page.route('**/product-description/50/**', route =>
    route.fulfill({
      contentType: 'text/html; charset=utf-8',
      headers: {'Access-Control-Allow-Origin': '*'},
      body: '<!doctype html><p style="height: 90px">Чайник</p><a href="/kanctovary/">Ещё</a>',
    }),
  );
  await page.reload();
  await page.getByText('Описание', {exact: true}).tap();
  const link = page.frameLocator('iframe').getByText('Ещё');
  await link.waitFor();
  await page.waitForFunction(() => (document.querySelector('iframe')?.clientHeight ?? 480) < 200);
  await link.evaluate((element: HTMLElement) => element.click());
  await page.waitForURL(/Category\?categoryId=8/);
  expect(errors).toEqual([]);
});

test("on a scrolled item page, a press on the top bar doesn't open anything behind the bar", async () => {
  const address = '/home/ItemView?itemId=3500140';
  const {page, errors} = await openApp({address});
  const questions = page.getByTestId('questions');
  await questions.waitFor();
  await questions.evaluate(element => element.scrollIntoView());
  await page.waitForTimeout(600);
  await page.touchscreen.tap(150, 20);
  await page.waitForTimeout(600);
  expect(page.url()).toContain(address);
  expect(errors).toEqual([]);
});
