import {openApp} from './openApp';

test('a user searches for a brand and finds its items', async () => {
  const {page, errors} = await openApp({address: '/home/Trademarks'});
  await page.getByLabel('Топтыш').first().waitFor();
  await page.getByRole('button', {name: 'Поиск', exact: true}).tap();
  await page.getByPlaceholder('Поиск по брендам').fill('клякса');
  await page.getByRole('button', {name: 'Клякса', exact: true}).tap();
  await page.getByRole('heading', {name: 'Клякса'}).waitFor();
  await page.getByTestId('itemBlock-0').filter({visible: true}).first().waitFor();
  expect(errors).toEqual([]);
});

test('after going back and forward, the items of a brand show their delivery dates again', async () => {
  const {page, errors} = await openApp({address: '/home/Trademarks'});
  const brand = page.getByLabel('Топтыш').filter({visible: true}).first();
  const dated = page.getByRole('button', {name: /^В корзину, \d/}).filter({visible: true});
  await brand.tap();
  await dated.first().waitFor();
  await page.goBack();
  await brand.waitFor();
  await page.goForward();
  await dated.first().waitFor();
  expect(errors).toEqual([]);
});
