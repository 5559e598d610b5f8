import type {Page} from 'playwright-core';
import {getVisible, openApp} from './openApp';

const guest = {getUser: {ok: true, status: 200, data: {items: []}}};

/** Lets users sign in from now on. They become the user of the sample shop. */
const allowSignIn = (page: Page) => page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));

test('after a guest likes an item and signs in, the item is marked as a favourite', async () => {
  const {page, errors} = await openApp({answers: guest});
  const heart = page.getByTestId('wishButton').nth(1);
  await heart.tap();
  await page.getByText('Войти', {exact: true}).tap();

  await page.getByTestId('entity').fill('anna@tavimart.ru');
  await page.getByTestId('entity').press('Enter');
  await page.keyboard.type('wrong');
  await page.keyboard.press('Enter');
  await page.getByText('Неверный логин или пароль').waitFor();
  expect(await page.getByTestId('entity').inputValue()).toBe('anna@tavimart.ru');

  await allowSignIn(page);
  await page.getByTestId('password').fill('907153862');
  await page.keyboard.press('Enter');
  await page.getByText('В избранном').waitFor();
  await page.getByLabel('Товар в избранном').first().waitFor();
  expect(new URL(page.url()).pathname).toBe('/');
  expect(errors).toEqual([]);
});

test.each([
  {by: 'the back arrow', leave: (page: Page) => getVisible(page, 'headerBack').tap()},
  {by: "the browser's back button", leave: (page: Page) => page.goBack()},
  {
    by: 'the button that appears after sending the form',
    leave: async (page: Page) => {
      await page.getByTestId('restoreInput').fill('anna@tavimart.ru');
      await page.keyboard.press('Enter');
      await page.getByText('Вернуться к форме входа').tap();
    },
  },
])('$by leads from "forgotten password" to the sign-in, even after a reload', async ({leave}) => {
  const {page, errors} = await openApp({answers: guest});
  await page.getByTestId('wishButton').nth(1).tap();
  await page.getByText('Войти', {exact: true}).tap();
  await page.getByText('Забыли пароль?').tap();
  await page.getByTestId('restoreInput').waitFor();
  await page.reload();
  await page.getByTestId('restoreInput').waitFor();
  await leave(page);
  await page.waitForURL('http://localhost/SignScreens/Login');
  await page.getByTestId('entity').waitFor();
  await page.goBack();
  await page.waitForURL('http://localhost/');
  expect(errors).toEqual([]);
});

test('after three failed attempts, signing in requires a captcha', async () => {
  const {page, errors} = await openApp({address: '/SignScreens/Login', answers: guest});
  const submit = page.getByText('Войти', {exact: true});
  await page.getByTestId('entity').fill('anna@tavimart.ru');
  for (const attempt of ['first', 'second', 'third']) {
    await page.getByTestId('password').fill(attempt);
    await submit.tap();
    await page.getByText('Неверный логин или пароль').waitFor();
  }
  await page.getByTestId('password').fill('907153862');
  await submit.tap();
  await page.getByLabel('Закрыть окно').tap();
  await page.getByText('Подтвердите, что вы не робот').waitFor();

  await allowSignIn(page);
  await submit.tap();
  // In Jest, Playwright can't tap elements inside a frame.
  await page.frameLocator('iframe').getByRole('checkbox').dispatchEvent('click');
  await page.getByTestId('tabCart-badge').waitFor();
  expect(errors).toEqual([]);
});

test('a guest who signs in during the checkout sees the merged cart, and keeps their pickup point and company', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const press = (text: string | RegExp) =>
    page.getByText(text, {exact: true}).filter({visible: true}).first().tap();
  await press('Выйти из профиля');
  await page.waitForURL('http://localhost/');
  await page
    .getByLabel(/^В корзину/)
    .first()
    .tap();
  await page.getByTestId('TabCart').tap();
  await getVisible(page, 'checkoutButton').getByText('1 товар на сумму').tap();
  await press('Заказать без регистрации');

  await getVisible(page, 'cityRow').tap();
  await page.getByPlaceholder(/город/i).fill('Казань');
  await getVisible(page, /^city-/).tap();
  await press('Самовывоз');
  await press('Казань, ул. Складская, 12');
  await press('Заберу здесь');
  await getVisible(page, 'nextScreenButton').tap();
  await press('Юр. лицо');
  await getVisible(page, 'organisationNameInput').tap();
  await page.getByPlaceholder('Поиск').fill('Ромашка');
  await getVisible(page, 'legalEntity-0').tap();
  await getVisible(page, 'userNameInput').fill('Олег');
  await getVisible(page, 'userPhoneInput').fill('9120000000');
  await getVisible(page, 'nextScreenButton').tap();
  const opened = page.waitForEvent('popup');
  await press(/Войдите по СберБизнес ID/);
  await (await opened).getByText('Войти как Анна Соколова').tap();

  await page.getByText('В корзину добавились товары из вашего аккаунта').waitFor();
  expect(new URL(page.url()).pathname).toBe('/cart');
  await getVisible(page, 'checkoutButton').getByText('23 товара на сумму').tap();
  await press('Оставить');
  await page.getByText('Адрес: Казань, ул. Складская, 12').waitFor();
  await getVisible(page, 'nextScreenButton').tap();
  expect(await getVisible(page, 'organisationNameInput').inputValue()).toBe('ООО «Ромашка»');
  expect(errors).toEqual([]);
});

test('after a user has signed out, "forward" never returns to their pages', async () => {
  const {page, errors} = await openApp();
  await page.getByTestId('TabProfile').tap();
  await page.getByText('Настройки профиля').tap();
  await page.getByText('Выйти из профиля').tap();
  await page.waitForURL('http://localhost/');
  await page.waitForFunction(() => !history.state.isSecondEntry);
  await page.goForward();
  expect(new URL(page.url()).pathname).toBe('/');
  expect(errors).toEqual([]);
});
