import type {Page} from 'playwright-core';
import {getVisible, openApp, recoverOnPress} from './openApp';

/** Accessible name of the first item in the visible list. */
const getFirst = async (page: Page) => {
  const card = getVisible(page, 'itemBlock-0');
  await card.waitFor();
  return card.getAttribute('aria-label');
};

test('a user opens a subcategory, sorts and filters it, and finds the same list after a reload', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  await getVisible(page, 'categoryRow6872').tap();
  await page.getByRole('heading', {name: 'Машинки и роботы'}).waitFor();

  await getVisible(page, 'sortList').tap();
  await page.getByRole('radio', {name: 'Сначала дорогие', exact: true}).tap();
  await page.waitForURL(/sort=-price/);
  await page.getByRole('button', {name: 'Вольтик', exact: true}).tap();
  await page.waitForURL(/selectedFilters=/);
  const robot = 'Товар Робот «Пиксель» на пульте управления';
  await page.getByLabel(robot, {exact: true}).waitFor();
  expect(await getFirst(page)).toBe(robot);

  await page.reload();
  expect(await getFirst(page)).toBe(robot);
  expect(errors).toEqual([]);
});

test('a list that fails to load shows a retry button, which loads it', async () => {
  const {page, errors} = await openApp({
    address: '/home/Category?categoryId=5117',
    answers: {getItemList: {ok: false, status: 500}},
  });
  await page.getByRole('heading', {name: 'Посуда'}).waitFor();
  const retry = page.getByText('Обновить', {exact: true});
  await retry.waitFor();
  await recoverOnPress(page);
  await retry.tap();
  await getVisible(page, 'itemBlock-0').waitFor();
  expect(errors).toEqual([]);
});
