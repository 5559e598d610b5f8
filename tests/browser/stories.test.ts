import type {Route} from 'playwright-core';
import {openApp, waitForPointerHandlers} from './openApp';
import {swipe} from './swipe';

test('a user watches the stories, follows a link into the shop and returns', async () => {
  const {page, errors} = await openApp();
  const next = () => page.touchscreen.tap(300, 400);
  await page.getByText('Актуальное').scrollIntoViewIfNeeded();
  await page.getByRole('button', {name: 'Кухня мечты'}).tap();
  await page.getByText('Посуда, с которой хочется').waitFor();
  await next();
  await page.getByText('Чай в большой кружке').filter({visible: true}).waitFor();
  // The stories advance automatically to a group with a video. The video plays and advances, too.
  await page.getByText('На площадку').filter({visible: true}).waitFor();
  await page.getByText('Игрушки, с которыми').filter({visible: true}).waitFor({timeout: 15_000});
  await swipe(page, {x: 60, y: 400}, {x: 280});
  await page.waitForTimeout(500);
  await page.getByText('На площадку').tap();
  await page.getByText('Спорт').filter({visible: true}).first().waitFor();
  await page.goBack();
  await page.waitForTimeout(500);
  await swipe(page, {x: 200, y: 300}, {y: 300});
  await page.getByText('На площадку').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('without a connection, a user can close the stories, and a story waits until its image has loaded', async () => {
  const {page, errors} = await openApp();
  const abort = (route: Route) => route.abort();
  const setOffline = async (isOffline: boolean) => {
    await (isOffline ? page.route('**', abort) : page.unroute('**', abort));
    await page.context().setOffline(isOffline);
  };
  await waitForPointerHandlers(page);
  const tile = page.getByRole('button', {name: 'Кухня мечты'});
  await setOffline(true);
  await tile.tap();
  await page.getByText('Назад').tap();
  await setOffline(false);
  await tile.tap();
  await page.getByText('Посуда, с которой хочется').waitFor();

  await setOffline(true);
  const retry = page.getByRole('button', {name: 'Повторить загрузку'});
  while (!(await retry.isVisible())) {
    await page.touchscreen.tap(300, 400);
    await page.waitForTimeout(700);
  }
  const stories = page.getByTestId('storiesContainer');
  const missing = await stories.ariaSnapshot();
  await page.waitForTimeout(6000);
  expect(await stories.ariaSnapshot()).toBe(missing);
  await setOffline(false);
  await retry.waitFor({state: 'detached'});
  // The story advances automatically once it has played.
  const playing = await stories.ariaSnapshot();
  while ((await stories.ariaSnapshot()) === playing) {
    await page.waitForTimeout(500);
  }
  await page.getByRole('button', {name: 'Закрыть истории'}).tap();
  await stories.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test("a press beside a story's advertising label does nothing, but a press in the upper right corner closes the stories", async () => {
  const {page, errors} = await openApp({address: '/Story/Story?page=0'});
  const stories = page.getByTestId('storiesContainer');
  await stories.waitFor();
  await page.waitForTimeout(600);
  // A press further down would go to the previous story. On the first story, this closes them all.
  await page.touchscreen.tap(100, 100);
  await page.waitForTimeout(600);
  expect(await stories.count()).toBe(1);
  await page.touchscreen.tap(335, 95);
  await stories.waitFor({state: 'detached', timeout: 4000});
  expect(errors).toEqual([]);
});

test('the Tab key stays in the open group of stories', async () => {
  const {page, errors} = await openApp();
  await page.getByRole('button', {name: 'Кухня мечты'}).tap();
  await page.getByText('На площадку').waitFor({state: 'attached'});
  for (let presses = 0; presses < 6; presses += 1) {
    await page.keyboard.press('Tab');
    expect(
      await page.locator('[aria-hidden="true"] :focus, [aria-hidden="true"]:focus').count(),
    ).toBe(0);
  }
  expect(errors).toEqual([]);
});
