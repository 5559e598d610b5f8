import {openApp} from './openApp';
import {swipe} from './swipe';

test('a user searches, selects a category, searches again and returns to an earlier search', async () => {
  const {page, errors} = await openApp({address: '/catalog'});
  const field = page.getByRole('textbox', {name: 'Найти в Тавимарт'});
  const resultBar = page.getByTestId('catalogFakeInput').filter({visible: true});
  await page.getByTestId('searchBlockField').tap();
  await field.fill('наб');
  await page.getByTestId('searchHintsView').getByText('Набор инструментов').first().waitFor();

  await field.fill('набор');
  await page.getByTestId('searchButton').tap();
  await page.waitForURL(/SearchItemList\?q=/);
  await resultBar.getByText('10 товаров').waitFor();
  await page.getByRole('button', {name: 'Инструменты'}).tap();
  await page.getByText('в категории «Инструменты»').waitFor();
  await resultBar.getByText('2 товара').waitFor();

  // The URL leads to the same list.
  await page.reload();
  await resultBar.getByText('2 товара').waitFor();
  await page.getByText('Искать во всех категориях').tap();
  await resultBar.getByText('10 товаров').waitFor();

  await resultBar.tap();
  await field.fill('кружжка');
  await field.press('Enter');
  await page.getByText('Запрос был исправлен на «кружка»').waitFor();
  await resultBar.tap();
  await field.fill('передумал');
  await page.getByRole('button', {name: 'Отмена'}).tap();
  await resultBar.getByText('кружка').waitFor();

  await resultBar.tap();
  await field.fill('');
  const row = page.getByTestId('searchHistoryRow-1').filter({visible: true});
  await row.getByText('набор').tap();
  await resultBar.getByText('10 товаров').waitFor();
  expect(errors).toEqual([]);
});

test('scrolling the search hints closes the keyboard, and new hints start at the top', async () => {
  const {page, errors} = await openApp({address: '/catalog'});
  const field = page.getByRole('textbox', {name: 'Найти в Тавимарт'});
  const hints = page.getByTestId('searchHintsView');
  await page.getByTestId('searchBlockField').tap();
  await field.fill('к');
  await hints.getByText('Матрёшка').first().waitFor();
  await swipe(page, {x: 200, y: 600}, {y: -450});
  expect(await field.evaluate(element => element === document.activeElement)).toBe(false);
  expect(await hints.evaluate(element => element.scrollTop)).toBeGreaterThan(300);

  await field.tap();
  await page.keyboard.type('р');
  await page.waitForFunction(element => element?.scrollTop === 0, await hints.elementHandle());
  expect(errors).toEqual([]);
});

test('a search for the name of a section, such as "акции", opens that section', async () => {
  const {page, errors} = await openApp({address: '/catalog/SearchItemList?q=акции'});
  await page.waitForURL(/\/catalog\/Promotions/);
  await page.goBack();
  await page.waitForURL('http://localhost/catalog');
  expect(errors).toEqual([]);
});

test('without a camera, a user can search for items with a photo file or by typing a barcode number', async () => {
  const {page, errors} = await openApp({
    address: '/catalog',
    answers: {getItemsFromPhoto: {ok: true, status: 200, data: {ids: []}}},
  });
  await page.getByTestId('searchByPhoto').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Выбрать фото').tap();
  await (await chooser).setFiles('assets/icon.png');
  await page.getByText('Готово').tap();
  await page.getByText('Ничего не нашлось').waitFor();
  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await page.getByText('Обновить').tap();
  await page.getByText('45 товаров').waitFor();
  await page.getByRole('button', {name: 'Вернуться назад'}).filter({visible: true}).tap();

  await page.getByTestId('barcodeInput').fill('2000071000006');
  await page.getByTestId('barcodeInput').press('Enter');
  await page.getByText('Медвежонок Тёма').filter({visible: true}).first().waitFor();
  expect(errors).toEqual([]);
});
