import {openApp} from './openApp';

test('a buyer finds a brand by its name, and its goods', async () => {
  const {page, errors} = await openApp({address: '/home/Trademarks'});
  await page.getByLabel('Топтыш').first().waitFor();
  await page.getByRole('button', {name: 'Поиск', exact: true}).tap();
  await page.getByPlaceholder('Поиск по брендам').fill('клякса');
  await page.getByRole('button', {name: 'Клякса', exact: true}).tap();
  await page.getByRole('heading', {name: 'Клякса'}).waitFor();
  await page.getByTestId('itemBlock-0').filter({visible: true}).first().waitFor();
  expect(errors).toEqual([]);
});
