import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const guest = {getUser: {ok: true, status: 200, data: {items: []}}};

/** Lets users sign in from now on. They become the user of the sample shop. */
const allowSignIn = (page: Page) => page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));

const consent = async (page: Page) => {
  await page.getByTestId(/^isAcceptAgreement-false/).tap();
  await page.getByTestId(/^isAcceptPrivacy-false/).tap();
};

const fillIn = async (page: Page, email: string) => {
  await page.getByTestId('signUpName').fill('Мария');
  await page.getByTestId('signupPhone').fill('9120000003');
  await page.getByTestId('signupEmail').fill(email);
  await page.getByTestId('signupPassword').fill('580317');
};

test('a new user corrects the errors in the form, signs up and is welcomed', async () => {
  const {page, errors} = await openApp({address: '/SignUp/SignUp', answers: guest});
  const submit = page.getByText('Зарегистрироваться');
  await fillIn(page, 'anna@tavimart.ru');
  await submit.tap();
  await page.getByText('Отметьте обязательные согласия').waitFor();
  await consent(page);
  await submit.tap();
  await page.getByText('Этот email уже зарегистрирован. Войдите в аккаунт').waitFor();

  await page.getByTestId('signupEmail').fill('maria@tavimart.ru');
  await allowSignIn(page);
  await submit.tap();
  await page.getByText('Перейти в каталог').tap();
  await page.getByText('Добро пожаловать!').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('the required checkboxes of the sign-up form don’t move while the user ticks one after the other', async () => {
  const {page, errors} = await openApp({address: '/SignUp/SignUp', answers: guest});
  await fillIn(page, 'maria@tavimart.ru');
  await page.getByText('Зарегистрироваться').tap();
  const message = page.getByText('Отметьте обязательные согласия');
  await message.waitFor();
  await page.waitForTimeout(1000); // the page scrolls to its end automatically
  await page.getByTestId('signUpScrollView').evaluate(view => {
    view.scrollTop = view.scrollHeight;
  });
  const names = ['isAcceptAgreement', 'isAcceptPrivacy'];
  const positions = await Promise.all(
    names.map(name => page.getByTestId(new RegExp(`^${name}-false`)).boundingBox()),
  );
  for (const [index, position] of positions.entries()) {
    expect(await message.count()).toBe(1);
    await page.touchscreen.tap((position?.x ?? 0) + 8, (position?.y ?? 0) + 8);
    await page.getByTestId(new RegExp(`^${names[index]}-true`)).waitFor();
  }
  await message.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('if a guest signs up on the way to the checkout, they see the notice about plants first, then the checkout', async () => {
  const {page, errors} = await openApp({
    address: '/cart',
    answers: guest,
    prepare: opened => opened.addInitScript(() => Object.assign(window, {sampleAnswerTime: 800})),
  });
  await page.getByText('Перейти к оформлению заказа').tap();
  await page.getByText('Зарегистрироваться').tap();
  await fillIn(page, 'maria@tavimart.ru');
  await consent(page);
  await allowSignIn(page);
  await page.getByTestId(/^submitButton/).tap();
  await page.getByText('Температурные ограничения').waitFor();
  await page.getByText('Оставить', {exact: true}).filter({visible: true}).tap();
  await page.getByTestId('cityRow').waitFor();
  expect(await page.getByText('В корзине есть важные сообщения').count()).toBe(0);
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(await page.getByTestId('cartList').evaluate(list => list.scrollTop)).toBe(0);
  expect(errors).toEqual([]);
});

test('a user who signs up through another service needs no password', async () => {
  const {page, errors} = await openApp({address: '/SignScreens/Login', answers: guest});
  const opened = page.waitForEvent('popup');
  await page.getByTestId('social-mailru').tap();
  const tab = await opened;
  await page.getByText('Страница входа открыта в другой вкладке').waitFor();
  await tab.getByText('Войти как новый покупатель').tap();
  expect(await page.getByTestId('emailInput').inputValue()).toBe('maria@tavimart.ru');
  await page.getByTestId('phoneInput').fill('9120000003');
  await page.getByText('Готово').tap();
  await consent(page);
  await allowSignIn(page);
  await page.getByText('Готово').tap();
  await page.waitForURL('http://localhost/');
  await page.getByTestId('tabCart-badge').waitFor();
  expect(errors).toEqual([]);
});

test('a user who has signed in on the website is signed in when they return to the app', async () => {
  const {page, errors} = await openApp({address: '/SignScreens/Login', answers: guest});
  const opened = page.waitForEvent('popup');
  await page.getByTestId('social-sberid').tap();
  const tab = await opened;
  await tab.getByText('Войти как Анна Соколова').waitFor();
  await allowSignIn(page);
  await tab.close();
  // Tell the app that the user has returned. Chromium doesn't do this without a window, because it
  // reports all tabs as visible.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.getByTestId('tabCart-badge').waitFor();
  expect(errors).toEqual([]);
});
