import {openApp} from './openApp';

test('the profile loads, and a new currency changes the prices on open pages', async () => {
  const {page, errors} = await openApp({address: '/'});
  const shown = (text: string | RegExp) => page.getByText(text).filter({visible: true}).first();

  await shown('Хиты продаж').waitFor();
  await page.getByTestId('TabProfile').tap();
  await shown('Настройки профиля').waitFor();
  await page
    .getByLabel(/^Заказ №\d+: Ждёт оплаты/)
    .first()
    .waitFor();

  // A second press on the tab scrolls to the top.
  const getPlace = () => page.getByTestId('profileScrollView').evaluate(view => view.scrollTop);
  await page.getByTestId('profileRow-CityAndCurrency').scrollIntoViewIfNeeded();
  expect(await getPlace()).toBeGreaterThan(0);
  await page.getByTestId('TabProfile').tap();
  expect(await getPlace()).toBe(0);

  await page.getByTestId('profileRow-CityAndCurrency').tap();
  await page.getByTestId('selectedCurrencyInput').tap();
  await shown('Доллар США').tap();
  await page.getByTestId('currencyScrollView').waitFor({state: 'detached'});
  await page.getByTestId('TabCatalog').tap();
  await shown(/\d\s?\$/).waitFor();

  await page.getByTestId('TabProfile').tap();
  await page.getByLabel('Вернуться назад').filter({visible: true}).tap();
  await shown(/^USD, Екатеринбург/).waitFor();
  expect(errors).toEqual([]);
});

test('prices on open pages keep their currency sign until the new prices have loaded', async () => {
  const {page, errors} = await openApp({address: '/home/ComparisonList'});
  const shown = (text: string | RegExp) => page.getByText(text).filter({visible: true}).first();
  const openTab = (name: string) => page.getByTestId(`Tab${name}`).tap();

  await shown('Одежда').tap();
  await shown(/^690\s*₽/).waitFor();
  await openTab('Search');
  await shown('Найти в Тавимарт').tap();
  await page.locator('input:focus').fill('кружка');
  await shown('Чай и кофе').waitFor();
  await shown(/^249\s*₽/).waitFor();

  await openTab('Profile');
  await page.getByTestId('profileRow-CityAndCurrency').tap();
  await page.getByTestId('selectedCurrencyInput').tap();
  await shown('Доллар США').waitFor();
  // No more responses arrive during this test.
  await page.evaluate(() => Object.assign(window, {sampleAnswerTime: 600000}));
  await shown('Доллар США').tap();
  await page.locator('input[value^="USD"]').waitFor();
  await openTab('Search');
  await shown(/^249\s*₽/).waitFor();
  await openTab('Catalog');
  await shown(/^690\s*₽/).waitFor();
  expect(errors).toEqual([]);
});
