import {openApp} from './openApp';

test('tabs keep what was opened in them, and the address follows', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const shown = (text: string) => page.getByText(text, {exact: true}).filter({visible: true});
  await shown('Личные данные').waitFor();

  for (const [tab, path] of [
    ['TabSearch', '/catalog'],
    ['TabCart', '/cart'],
    ['TabWish', '/wish'],
    ['TabCatalog', '/'],
  ] as const) {
    await page.getByTestId(tab).tap();
    await page.waitForURL(`http://localhost${path}`);
  }

  await page.getByTestId('TabProfile').tap();
  await shown('Личные данные').waitFor();
  expect(page.url()).toContain('/profile/PersonalData');

  await page.reload();
  await shown('Личные данные').waitFor();
  await page.getByLabel('Вернуться назад').filter({visible: true}).tap();
  await page.waitForURL('http://localhost/profile');
  expect(errors).toEqual([]);
});

test('a browser leads back and forth, also after a reload', async () => {
  const {page, errors} = await openApp();
  const sales = page.getByText('Хиты продаж', {exact: true}).filter({visible: true});
  await sales.waitFor();
  await page.getByText('Найти в Тавимарт').filter({visible: true}).tap();
  await page.waitForURL('**/catalog/SearchContent*');
  await page.goBack();
  await page.waitForURL('http://localhost/catalog');
  await page.goBack();
  await sales.waitFor();
  await page.getByTestId('TabCart').tap();
  await page.waitForURL('http://localhost/cart');
  await page.reload();
  await page.getByTestId('TabCart').waitFor();
  await page.goBack();
  await sales.waitFor();
  await page.goForward();
  await sales.waitFor({state: 'hidden'});
  expect(page.url()).toBe('http://localhost/cart');
  expect(errors).toEqual([]);
});

test('"back" closes a sheet or a dialog before it leaves the page', async () => {
  const {page, errors} = await openApp();
  await page.getByTestId('TabCart').tap();
  await page.waitForURL('http://localhost/cart');
  await page.getByTestId('TabCatalog').tap();
  await page.getByTestId('wishButton').filter({visible: true}).nth(1).tap();
  await page.getByText('Добавить в список').tap();
  const sheet = page.getByTestId('sheet');
  await sheet.waitFor();
  // Never resolves, as the page stays.
  page.goBack().catch(() => undefined);
  await sheet.waitFor({state: 'detached'});
  await page.getByTestId('TabCatalog').tap();
  await page.evaluate(() =>
    document.body.appendChild(document.createElement('dialog')).showModal(),
  );
  page.goBack().catch(() => undefined);
  await page.locator('dialog[open]').waitFor({state: 'detached'});
  expect(page.url()).toBe('http://localhost/');
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(errors).toEqual([]);
});
