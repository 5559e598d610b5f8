import type {Page} from 'playwright-core';
import {openApp, scrollTo} from './openApp';

/**
 * Finds the cart controls of an item card: the card with this name, or the first item that isn't in
 * the cart.
 */
const findCard = async (page: Page, name?: string) => {
  const found = name
    ? page.locator('[data-testid^="tilesItem-"]').filter({hasText: name}).first()
    : page.locator('[data-testid^="itemViewAddToCart-"]').first();
  await found.scrollIntoViewIfNeeded();
  const idSuffix = (await found.getAttribute('data-testid'))?.replace(/^[^-]+/, '');
  const testID = `itemViewAddToCart${idSuffix}`;
  const tile = page.getByTestId(`tilesItem${idSuffix}`);
  const cell = page.locator('div').filter({has: tile}).last();
  const quantity = cell.getByLabel('Количество товара', {exact: true});
  return {
    add: page.getByTestId(testID),
    plus: cell.getByTestId('plusButton'),
    minus: cell.getByTestId('minusButton'),
    getQuantity: () => quantity.inputValue(),
  };
};

/** Waits for the number of items on the cart tab. The sample cart contains 24. */
const waitForBadge = (page: Page, items: number) =>
  page
    .getByTestId('tabCart-badge')
    .filter({hasText: String(items)})
    .waitFor();

test('quick presses on "+" of an item card all count, and the card keeps the final quantity', async () => {
  const {page, errors} = await openApp();
  const card = await findCard(page);
  await waitForBadge(page, 24);
  await card.add.tap();
  for (let press = 0; press < 10; press += 1) {
    await card.plus.tap();
  }
  expect(await card.getQuantity()).toBe('11');
  await waitForBadge(page, 25);
  await page.waitForTimeout(1500);
  expect(await card.getQuantity()).toBe('11');

  await card.minus.tap();
  expect(await card.getQuantity()).toBe('10');
  await page.reload();
  await waitForBadge(page, 24);
  await (await findCard(page)).add.tap();
  await waitForBadge(page, 25);
  expect(errors).toEqual([]);
});

test('if the server rejects a new quantity on an item card, the card shows the previous one again', async () => {
  const {page, errors} = await openApp();
  const card = await findCard(page);
  await card.add.tap();
  await waitForBadge(page, 25);
  const rejection = {ok: false, status: 400};
  await page.evaluate(
    answer => Object.assign(window, {sampleAnswers: {addOrUpdateItemInCart: answer}}),
    rejection,
  );
  await card.plus.tap();
  expect(await card.getQuantity()).toBe('2');
  await page.getByText('Не удалось изменить количество. Попробуйте еще раз').waitFor();
  expect(await card.getQuantity()).toBe('1');
  expect(errors).toEqual([]);
});

test("if the cart fails to load at startup, adding an item that the cart already contains increases the item's quantity", async () => {
  const broken = {ok: false, status: 502};
  const {page, errors} = await openApp({
    answers: {getItemStatus: broken, getCartInfo: broken, getCart: broken},
  });
  const card = await findCard(page, 'Кружка «Утро»');
  await card.add.tap();
  await page.getByText('Не удалось изменить количество. Попробуйте еще раз').waitFor();
  // End the outage and press in the same step. Otherwise the card would load its quantity before
  // the press.
  await card.add.evaluate((button: HTMLElement) => {
    Object.assign(window, {sampleAnswers: {}});
    button.click();
  });
  await card.plus.waitFor();
  expect(await card.getQuantity()).toBe('2');
  await waitForBadge(page, 24);
  expect(errors).toEqual([]);
});

test('however far the user scrolls on the home page, only a limited number of elements is rendered', async () => {
  const {page, errors} = await openApp();
  await findCard(page);
  await page.mouse.move(195, 500);
  for (let step = 0; step < 40; step += 1) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(30);
  }
  await page.getByText('Выбор покупателей').waitFor();
  expect(await page.locator('*').count()).toBeLessThan(1500);
  expect(errors).toEqual([]);
});

test('the header of the home page collapses to its search bar while the user scrolls down', async () => {
  const {page, errors} = await openApp();
  const promotion = page.getByTestId('searchInputBlockBanner');
  const getEdge = async () => {
    const box = await promotion.boundingBox();
    return box && box.y + box.height;
  };
  await findCard(page);
  await page.mouse.move(195, 500);
  for (const [distance, edge, isGone] of [
    [-5000, 182, false],
    [30, 152, false],
    [5000, 62, true],
    [-10000, 182, false],
  ] as const) {
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(500);
    expect([await getEdge(), await promotion.isDisabled()]).toEqual([edge, isGone]);
  }
  expect(errors).toEqual([]);
});

test('the home page keeps its scroll position when the user returns', async () => {
  const {page, errors} = await openApp();
  await findCard(page);
  const heading = page.getByText('Спецпредложения');
  await scrollTo(page, heading);
  /** Position of the heading once the page has stopped moving. */
  const getHeadingTop = async (last?: number): Promise<number> => {
    await heading.evaluate(element => element.scrollIntoView({block: 'center'}));
    await page.waitForTimeout(500);
    const y = (await heading.boundingBox())?.y ?? 0;
    return y === last ? y : getHeadingTop(y);
  };
  const headingTop = await getHeadingTop();

  // Press the image of the item below the heading.
  await page.touchscreen.tap(100, headingTop + 130);
  await heading.waitFor({state: 'hidden'});
  await page.waitForTimeout(500);
  await page.goBack();
  await heading.waitFor();
  expect((await heading.boundingBox())?.y).toBe(headingTop);
  expect(errors).toEqual([]);
});

test('delivery dates update on a page that was left open overnight', async () => {
  const {page, errors} = await openApp();
  const dated = page.getByRole('button', {name: /^В корзину, \d/}).first();
  const before = String(await dated.getAttribute('aria-label'));
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  for (const state of ['hidden', 'visible']) {
    await page.evaluate(value => {
      Object.defineProperty(document, 'visibilityState', {value, configurable: true});
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
  await page.getByLabel(before).first().waitFor({state: 'detached'});
  await dated.waitFor({state: 'attached'});
  expect(errors).toEqual([]);
});
