import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const items = Array.from({length: 1000}, (_, index) => ({
  id: index + 1,
  sid: index + 1,
  name: `Товар ${index + 1}`,
  price: 100,
}));
const answers = {
  getItemList: {ok: true, status: 200, data: {items, meta: {pageCount: 1, totalCount: 1000}}},
};

const getCards = (page: Page) => page.locator('[data-testid^="itemBlock-"]');
const countNodes = (page: Page) =>
  getCards(page)
    .first()
    .evaluate(card => {
      let list = card;
      while (list.parentElement && getComputedStyle(list).overflowY !== 'auto') {
        list = list.parentElement;
      }
      return list.querySelectorAll('*').length;
    });

/**
 * Returns the value once it has stayed the same for a second, because a busy machine may be slow.
 */
const waitUntilSteady = async <Value>(read: () => Promise<Value>) => {
  let value = await read();
  for (let same = 0; same < 5; ) {
    await new Promise(resolve => setTimeout(resolve, 200));
    const next = await read();
    same = JSON.stringify(next) === JSON.stringify(value) ? same + 1 : 0;
    value = next;
  }
  return value;
};

test('a long list renders few elements, and keeps its scroll position when the user returns from an item', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=51172', answers});
  await getCards(page).first().waitFor();
  await page.mouse.move(195, 400);
  for (let turn = 0; turn < 12; turn += 1) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(100);
  }
  await waitUntilSteady(() => getCards(page).nth(4).boundingBox());
  expect(await countNodes(page)).toBeLessThan(1500);

  const name = (await getCards(page).nth(4).getAttribute('aria-label')) ?? '';
  const card = page.getByRole('link', {name, exact: true});
  // The card may have been rendered outside the viewport.
  await card.scrollIntoViewIfNeeded();
  const position = await waitUntilSteady(() => card.boundingBox());
  expect(Number(name.match(/\d+/)?.[0])).toBeGreaterThan(100);
  await card.tap({position: {x: 80, y: 80}});
  await page.waitForURL(/ItemView/);
  await page.goBack();
  await card.waitFor();
  expect(await waitUntilSteady(() => card.boundingBox())).toEqual(position);
  expect(errors).toEqual([]);
});

test('far down a list, a user can switch from cards to rows and back', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=51172', answers});
  await getCards(page).first().waitFor();
  await page.mouse.move(195, 400);
  for (const distance of [1500, 1500, -300]) {
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(300);
  }
  for (const entry of ['itemRow-', 'itemBlock-']) {
    await page.getByTestId('changeView').tap();
    await page.locator(`[data-testid^="${entry}"]`).first().waitFor();
    await page.waitForTimeout(1000);
  }
  expect(errors).toEqual([]);
});
