import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import {gzipSync} from 'node:zlib';
import type {Page, Route} from 'playwright-core';
import {dist, openApp} from './openApp';

const MANIFEST = 'getManifest';

const goOffline = async (page: Page) => {
  // The app requests `/` to check the connection. Block this request, because the tests respond to
  // it even while the browser is offline.
  await page.route('**/', route => route.abort());
  await page.context().setOffline(true);
};

test('if the app can’t start because of a server error, the user can retry', async () => {
  const {page, errors} = await openApp({answers: {[MANIFEST]: {ok: false, status: 500}}});
  await page.getByText('Упс, что-то пошло не так').waitFor();
  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await page.getByText('Обновить').tap();
  await page.getByTestId('TabCatalog').waitFor();
  expect(errors).toEqual([]);
});

test('if the app starts without a connection, it finishes loading when the connection returns', async () => {
  const {page, errors} = await openApp({answers: {[MANIFEST]: {ok: false, status: 500}}});
  await goOffline(page);
  await page.getByText('Упс, пропал интернет :(').waitFor();
  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await page.context().setOffline(false);
  await page.getByTestId('TabCatalog').waitFor();
  expect(errors).toEqual([]);
});

test('a tab that the user opens offline shows a connection error, and loads when the connection returns', async () => {
  const {page, errors} = await openApp();
  await page.getByTestId('TabCatalog').waitFor();
  const abort = (route: Route) => route.abort();
  await page.route('**', abort);
  await page.context().setOffline(true);
  await page.getByTestId('TabProfile').tap();
  const button = page.getByText('Обновить');
  await button.tap();
  await page.getByText('Проверьте подключение к сети и обновите страницу.').waitFor();
  await page.unroute('**', abort);
  await page.context().setOffline(false);
  await button.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test("a page whose sagas can't load shows a retry button, and loads when the connection returns", async () => {
  const {page, errors} = await openApp();
  const abort = (route: Route) => route.abort();
  // Block these files early: they load automatically soon after startup.
  await page.route('**/catalogPages-*', abort);
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({name}) => name.includes('CatalogScreen')),
  );
  await goOffline(page);
  await page.getByTestId('TabSearch').tap();
  const button = page.getByText('Обновить');
  await button.waitFor();
  await page.unroute('**/catalogPages-*', abort);
  await page.context().setOffline(false);
  await page.getByTestId('blocksCatalog').waitFor();
  expect(errors).toEqual([]);
});

test('an item page opens even if the code it shares with other pages only loads on a retry', async () => {
  const {page, errors} = await openApp();
  const failedUrls = new Set<string>();
  await page.route('**/__common-*', async route => {
    const name = route.request().url();
    if (failedUrls.has(name)) {
      await page.waitForTimeout(1000);
      return route.fallback();
    }
    failedUrls.add(name);
    return route.abort();
  });
  const code = page.waitForResponse(/ItemViewScreen/);
  await page
    .getByTestId(/^tilesItem-/)
    .first()
    .waitFor();
  await code;
  await page
    .getByTestId(/^tilesItem-/)
    .first()
    .tap();
  await page.getByTestId('itemViewAddToCart').or(page.getByText('В корзину')).first().waitFor();
  expect(failedUrls.size).toBeGreaterThan(1);
  expect(errors).toEqual([]);
});

test("even if the server is slow, a signed-in user who opens the checkout by its URL isn't treated as a guest", async () => {
  const {page, errors} = await openApp({
    address: '/StepsOrder/OrderSteps',
    prepare: opened => opened.addInitScript(() => Object.assign(window, {sampleAnswerTime: 600})),
  });
  await page.getByText('Показать ещё способы').waitFor();
  expect(new URL(page.url()).pathname).toBe('/StepsOrder/OrderSteps');
  expect(errors).toEqual([]);
});

test('if the app version is too old, the app shows only a link to the update', async () => {
  const manifest = {
    needForceUpdate: true,
    forceUpdateTitle: 'Пора обновиться',
    forceUpdateLinkText: 'Обновить приложение',
  };
  const {page, errors} = await openApp({
    answers: {[MANIFEST]: {ok: true, status: 200, data: manifest}},
  });
  await page.getByText('Пора обновиться').waitFor();
  expect(await page.getByTestId('TabCatalog').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('if the code for messages fails to load, a message appears as soon as the code can be loaded', async () => {
  const rejection = {ok: false, status: 500};
  const {page, errors} = await openApp({
    answers: {addItemToWishList: rejection, removeItemsFromWishList: rejection},
  });
  const code = '**/ToastColumn-*.js';
  const lost = page.waitForEvent('requestfailed', request => request.url().includes('ToastColumn'));
  await page.route(code, route => route.abort());
  await page.getByTestId('wishButton').first().tap();
  await lost;
  await page.unroute(code);
  await page.getByText('Не удалось изменить избранное. Попробуйте еще раз').waitFor();
  expect(errors).toEqual([]);
});

test('if the connection is lost after startup, a message says so until the connection returns', async () => {
  const {page, errors} = await openApp();
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({name}) => name.includes('ToastColumn')),
  );
  await page.waitForTimeout(1000);
  await page.route('**', route => route.abort());
  await page.context().setOffline(true);
  const toast = page.getByText('Упс, пропал интернет :(');
  await toast.waitFor();
  await page.context().setOffline(false);
  await toast.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test("if the user likes an item offline, an error message appears even if the code for messages hasn't loaded", async () => {
  const {page, errors} = await openApp();
  const heart = page.getByTestId('wishButton').first();
  await page.route(/Snackbar|ToastColumn/, route => route.abort());
  await heart.waitFor();
  await goOffline(page);
  await page.getByText('Упс, пропал интернет :(').waitFor();
  await heart.tap();
  const message = page.getByText('Пропало интернет-соединение');
  await message.waitFor();
  await page.context().setOffline(false);
  await message.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('the first items appear after loading at most 500 KB of JavaScript', async () => {
  const {page} = await openApp();
  const loaded = await page.waitForFunction(
    () =>
      document.querySelector('[data-testid^="tilesItem-"]') &&
      performance
        .getEntriesByType('resource')
        .map(({name}) => new URL(name).pathname)
        .filter(path => path.endsWith('.js')),
  );
  const scripts = (await loaded.jsonValue()) ?? [];
  const sizes = scripts.map(path => gzipSync(readFileSync(join(dist, path))).length);
  const kilobytes = sizes.reduce((sum, size) => sum + size, 0) / 1024;
  expect(kilobytes).toBeGreaterThan(100);
  expect(kilobytes).toBeLessThan(500);
});
