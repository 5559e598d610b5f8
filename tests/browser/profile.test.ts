import {openApp} from './openApp';

test('if the user selects another currency in the profile, the prices on open pages change', async () => {
  const {page, errors} = await openApp({address: '/'});
  const findText = (text: string | RegExp) => page.getByText(text).filter({visible: true}).first();

  await findText('Хиты продаж').waitFor();
  await page.getByTestId('TabProfile').tap();
  await findText('Настройки профиля').waitFor();
  await page
    .getByLabel(/^Заказ №\d+: Ждёт оплаты/)
    .first()
    .waitFor();

  // A second press on the tab scrolls to the top.
  const getScrollTop = () => page.getByTestId('profileScrollView').evaluate(view => view.scrollTop);
  await page.getByTestId('profileRow-CityAndCurrency').scrollIntoViewIfNeeded();
  expect(await getScrollTop()).toBeGreaterThan(0);
  await page.getByTestId('TabProfile').tap();
  expect(await getScrollTop()).toBe(0);

  await page.getByTestId('profileRow-CityAndCurrency').tap();
  await page.getByTestId('selectedCurrencyInput').tap();
  await findText('Доллар США').tap();
  await page.getByTestId('currencyScrollView').waitFor({state: 'detached'});
  await page.getByTestId('TabCatalog').tap();
  await findText(/\d\s?\$/).waitFor();

  await page.getByTestId('TabProfile').tap();
  await page.getByLabel('Вернуться назад').filter({visible: true}).tap();
  await findText(/^USD, Екатеринбург/).waitFor();
  expect(errors).toEqual([]);
});

test('after the user selects another currency, prices keep the old currency symbol until the new prices have loaded', async () => {
  const {page, errors} = await openApp({address: '/home/ComparisonList'});
  const findText = (text: string | RegExp) => page.getByText(text).filter({visible: true}).first();
  const openTab = (name: string) => page.getByTestId(`Tab${name}`).tap();

  await findText('Одежда').tap();
  await findText(/^690\s*₽/).waitFor();
  await openTab('Search');
  await findText('Найти в Тавимарт').tap();
  await page.locator('input:focus').fill('кружка');
  await findText('Чай и кофе').waitFor();
  await findText(/^249\s*₽/).waitFor();

  await openTab('Profile');
  await page.getByTestId('profileRow-CityAndCurrency').tap();
  await page.getByTestId('selectedCurrencyInput').tap();
  await findText('Доллар США').waitFor();
  // Delay all further responses until after the test, so that the new prices never load.
  await page.evaluate(() => Object.assign(window, {sampleAnswerTime: 600000}));
  await findText('Доллар США').tap();
  await page.locator('input[value^="USD"]').waitFor();
  await openTab('Search');
  await findText(/^249\s*₽/).waitFor();
  await openTab('Catalog');
  await findText(/^690\s*₽/).waitFor();
  expect(errors).toEqual([]);
});
