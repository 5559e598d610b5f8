import type {Page} from 'playwright-core';
import {getVisible, openApp} from './openApp';
import {swipe} from './swipe';

test.each([
  {
    name: 'the home page',
    address: '/',
    method: 'getHomeBlocks',
    shown: 'Хиты продаж',
    emptied: 'Обновить',
  },
  {
    name: 'the list of comparisons',
    address: '/home/ComparisonList',
    method: 'getComparisonLists',
    shown: 'Мячи и ракетки',
    emptied: 'Тут пока ничего нет',
  },
])('pulling down $name reloads it', async ({address, method, shown, emptied}) => {
  const {page, errors} = await openApp({address});
  await page.getByText(shown, {exact: true}).waitFor();
  const empty = {[method]: {ok: true, status: 200, data: []}};
  await page.evaluate(answers => Object.assign(window, {sampleAnswers: answers}), empty);
  await swipe(page, {x: 195, y: 400}, {y: 60});
  await page.waitForTimeout(500);
  await page.getByText(shown, {exact: true}).waitFor();
  await swipe(page, {x: 195, y: 400}, {y: 250});
  await page.getByText(emptied).waitFor();
  expect(errors).toEqual([]);
});

test.each([
  {way: 'pulling down', bring: (page: Page) => swipe(page, {x: 195, y: 400}, {y: 250})},
  {
    way: 'scrolling up with the wheel',
    bring: async (page: Page) => {
      await page.mouse.move(195, 400);
      await page.mouse.wheel(0, -100);
    },
  },
])(
  'content that loads too late stays hidden above the list until the user reveals it by $way',
  async ({bring}) => {
    const {page, errors} = await openApp({
      address: '/home/ItemList?categoryId=687',
      prepare: opened =>
        opened.addInitScript(() => {
          const held = new Promise(resolve => Object.assign(window, {answerLate: resolve}));
          Object.assign(window, {sampleAnswers: {getFilterPages: held}});
        }),
    });
    await getVisible(page, /^itemViewAddToCart-/).waitFor();
    const choice = {id: 1, name: 'Только новое', slug: '', filters: {trademark: [1]}};
    await page.evaluate(
      answer => (window as unknown as {answerLate: (given: unknown) => void}).answerLate(answer),
      {ok: true, status: 200, data: {top: [choice], bottom: []}},
    );
    await page.waitForTimeout(500);
    const shown = page.getByText(choice.name);
    expect(await shown.count()).toBe(0);
    await bring(page);
    await shown.waitFor();
    expect(errors).toEqual([]);
  },
);

test('pulling down the content of a sheet closes the sheet, but only if the content is scrolled to its top', async () => {
  const {page, errors} = await openApp();
  await page.getByTestId('wishButton').filter({visible: true}).nth(1).tap();
  await page.getByText('Добавить в список').tap();
  await page.getByTestId('headerLeftButton').tap();
  const sheet = page.getByTestId('sheet');
  const hint = page.getByText('Можно выбрать из');
  await hint.waitFor();
  // Make the window too low for the whole sheet.
  await page.setViewportSize({width: 390, height: 300});
  await page.waitForTimeout(500);
  const {x = 0, y = 0} = (await hint.boundingBox()) ?? {};
  const content = {x, y};
  await swipe(page, content, {y: -100});
  await page.waitForTimeout(500);
  expect((await hint.boundingBox())?.y).toBeLessThan(y);
  await swipe(page, content, {y: 100});
  await page.waitForTimeout(500);
  expect(await sheet.isVisible()).toBe(true);
  await swipe(page, content, {y: 150});
  await sheet.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('pulling down closes a sheet that contains only an explanation', async () => {
  const guest = {getUser: {ok: true, status: 200, data: {items: []}}};
  const {page, errors} = await openApp({answers: guest});
  await page.getByTestId('wishButton').filter({visible: true}).first().tap();
  const sheet = page.getByTestId('sheet');
  const words = sheet.getByTestId('emptyInfoBlock');
  await words.waitFor();
  await page.waitForTimeout(500);
  const {x = 0, y = 0} = (await words.boundingBox()) ?? {};
  await swipe(page, {x: x + 100, y: y + 10}, {y: 250});
  await sheet.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});
