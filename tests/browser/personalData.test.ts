import {openApp} from './openApp';

test('a user changes personal data, which is saved automatically, adds a company and deletes the account', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const findText = (text: string) => page.getByText(text, {exact: true}).filter({visible: true});
  const field = (id: string) => page.getByTestId(id).filter({visible: true});

  await field('personalName').fill('Анна Лисицына');
  await field('personalEmail').fill('anna');
  await findText('Имя · сохранено').waitFor();
  await page.getByLabel('Вернуться назад').filter({visible: true}).tap();
  await findText('Остаться').tap();
  await field('personalEmail').fill('anna@lis.example');

  await page.getByTestId('addPhone').tap();
  await field('additionalPhone').and(page.locator(':focus')).waitFor();
  await page.keyboard.type('9120000007');

  await page.getByTestId('addCounterparty').tap();
  await field('counterpartyInn').fill('6600000019');
  await findText('ООО «Ромашка плюс»').tap();
  await findText('Добавить').tap();
  await findText('Контрагент добавлен').waitFor();
  await findText('Электронная почта · сохранено').waitFor();
  await findText('Дополнительный номер · сохранено').waitFor();

  await page.getByTestId('deleteAccount').tap();
  await field('deleteReason').fill('Не покупаю');
  await page.getByTestId('deleteButton').tap();
  await page.waitForURL('http://localhost/');
  await page.getByTestId('TabProfile').tap();
  await page.waitForURL('http://localhost/profile');
  expect(errors).toEqual([]);
});
