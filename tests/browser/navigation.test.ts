import {openApp} from './openApp';

test('tabs keep what was opened in them, and the address follows', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const shown = (text: string) => page.getByText(text, {exact: true}).filter({visible: true});
  await shown('PersonalData').waitFor();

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
  await shown('PersonalData').waitFor();
  expect(page.url()).toContain('/profile/PersonalData');

  await page.reload();
  await shown('PersonalData').waitFor();
  await page.getByLabel('Вернуться назад').filter({visible: true}).tap();
  await page.waitForURL('http://localhost/profile');
  expect(errors).toEqual([]);
});
