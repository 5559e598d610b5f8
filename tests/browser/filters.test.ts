import type {Page} from 'playwright-core';
import {getVisible, openApp, scrollTo} from './openApp';
import {swipe} from './swipe';

const getAddress = (page: Page) => decodeURIComponent(page.url());

test('a user filters a list, sees the number of items beforehand and finds the same list after a reload', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  const apply = page.getByTestId('applyFilters');
  await getVisible(page, 'filter').tap();
  await page.getByLabel('В наличии').tap();
  await apply.filter({hasText: /Показать \d+ товар/}).waitFor();
  await getVisible(page, 'headerRightButton').tap();
  await page.getByTestId('filterList').waitFor({state: 'detached'});
  expect(getAddress(page)).not.toContain('selectedFilters');

  await getVisible(page, 'filter').tap();
  await page.getByLabel('В наличии').tap();
  // The slider is disabled while the items are counted.
  await apply.filter({hasText: /Показать \d+ товар/}).waitFor();
  const before = await apply.textContent();
  const slider = page.getByTestId('rangeSlider').first();
  await slider.scrollIntoViewIfNeeded();
  const {x = 0, y = 0, height = 0, width = 0} = (await slider.boundingBox()) ?? {};
  await swipe(page, {x: x + width - 12, y: y + height / 2}, {x: -width / 2});
  await apply
    .filter({hasNotText: before ?? ''})
    .filter({hasText: 'Показать'})
    .waitFor();
  const count = /\d+/.exec((await apply.textContent()) ?? '')?.[0];
  // Right after a swipe, browsers treat a press as the end of that gesture.
  await page.waitForTimeout(1000);
  await apply.tap();
  await page.waitForURL(/selectedFilters=/);
  expect(getAddress(page)).toMatch(/"has_stock".*"price"|"price".*"has_stock"/);

  // Wait until closing the filters has removed their history entry. Until then, the browser may
  // return to the previous URL.
  await page.waitForFunction(() => !history.state.isSecondEntry);
  await page.reload();
  await page.getByTestId('selected-Цена-true').filter({visible: true}).first().waitFor();
  await page
    .getByText(count ?? 'no count', {exact: true})
    .filter({visible: true})
    .first()
    .waitFor();
  expect(errors).toEqual([]);
});

test.each([
  {opener: 'filter', name: 'the sheet with all filters'},
  {opener: 'Цена-false', name: 'the price sheet'},
])(
  'a price typed in $name is applied even if the user doesn’t leave the field first',
  async ({opener}) => {
    const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
    await getVisible(page, opener).tap();
    // The tap selects the current price, so the typed one replaces it.
    await getVisible(page, 'minPriceTextInput').tap();
    await page.waitForTimeout(300); // nobody types sooner
    await page.keyboard.type('300');
    await page.getByTestId('applyFilters').tap();
    await page.waitForURL(/selectedFilters=/);
    expect(getAddress(page)).toContain('"price":[300,');
    expect(errors).toEqual([]);
  },
);

test('the price slider works after a price was typed, and its two handles can be separated after they have met', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  await getVisible(page, 'Цена-false').tap();
  const from = getVisible(page, 'minPriceTextInput');
  await from.tap();
  await page.waitForTimeout(300);
  await page.keyboard.type('200');
  const slider = getVisible(page, 'rangeSlider');
  const drag = async (start: number, end: number) => {
    await slider.tap({trial: true}); // waits until the sheet has stopped moving
    const {x = 0, y = 0, width = 0, height = 0} = (await slider.boundingBox()) ?? {};
    const trackWidth = width - 24;
    await swipe(
      page,
      {x: x + 12 + start * trackWidth, y: y + height / 2},
      {x: (end - start) * trackWidth},
    );
    await page.waitForTimeout(500);
    return Number(await getVisible(page, 'maxPriceTextInput').inputValue());
  };
  const middlePrice = await drag(1, 0.5);
  expect(await drag(0, 0.8)).toBe(middlePrice);
  expect(await from.inputValue()).toBe(String(middlePrice));
  expect(await drag(0.5, 0.9)).toBeGreaterThan(middlePrice);
  expect(errors).toEqual([]);
});

test('a filter shortcut moves to the front when it is selected, and stays visible', async () => {
  const {page, errors} = await openApp({address: '/home/ItemList?slice=has_discount'});
  await getVisible(page, 'Уценённые-false').waitFor();
  const strip = getVisible(page, 'popularFiltersCarousel');
  await strip.evaluate(element => {
    element.scrollLeft = 200;
  });
  await getVisible(page, 'Уценённые-false').tap();
  await getVisible(page, 'selected-Уценённые-true').waitFor();
  await page.waitForTimeout(500);
  expect(await strip.evaluate(element => element.scrollLeft)).toBe(0);
  expect(errors).toEqual([]);
});

test('in a filter with a search field, all values appear again after the user deletes the search text', async () => {
  const {page, errors} = await openApp({address: '/home/ItemList?slice=has_discount'});
  await getVisible(page, 'Материал-false').tap();
  const field = getVisible(page, 'filtersInput');
  await field.tap();
  const first = page.getByText('Пластик', {exact: true});
  for (const word of ['сталь', 'хлопок']) {
    await page.keyboard.type(word, {delay: 100});
    await first.waitFor({state: 'detached'});
    for (const _letter of word) {
      await page.keyboard.press('Backspace');
      await page.waitForTimeout(200); // the list scrolls after each key
    }
    expect(await field.inputValue()).toBe('');
    expect((await first.boundingBox())?.y).toBeGreaterThan((await field.boundingBox())?.y ?? 0);
  }
  expect(errors).toEqual([]);
});

test('after a filter was selected, the list starts at the top and loads more items as the user scrolls', async () => {
  const {page, errors} = await openApp({address: '/home/ItemList?slice=has_discount'});
  const card = (index: number) => getVisible(page, `itemBlock-${index}`);
  await card(0).waitFor();
  await scrollTo(page, card(30));
  // Scrolling up shows the bar with the filters.
  await page.mouse.wheel(0, -200);
  await page.getByTestId('В наличии-false').filter({visible: true}).last().click();
  await card(0).waitFor();
  await scrollTo(page, card(30));
  expect(errors).toEqual([]);
});

test('screen readers announce the name of each filter sheet, even if its content has its own heading', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  await getVisible(page, 'filter').tap();
  await page.getByRole('dialog', {name: 'Фильтры'}).waitFor();
  await page.getByRole('button', {name: 'Все Материал'}).tap();
  await page.getByRole('dialog', {name: 'Материал'}).waitFor();
  expect(errors).toEqual([]);
});
