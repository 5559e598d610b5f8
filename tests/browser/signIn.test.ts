import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const guest = {getUser: {ok: true, status: 200, data: {items: []}}};

/** Whoever signs in now is the sample buyer. */
const letIn = (page: Page) => page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));

test('a guest who likes an item signs in on the way, and has it among the wishes', async () => {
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

  await letIn(page);
  await page.getByTestId('password').fill('907153862');
  await page.keyboard.press('Enter');
  await page.getByText('В избранном').waitFor();
  await page.getByLabel('Товар в избранном').first().waitFor();
  expect(new URL(page.url()).pathname).toBe('/');
  expect(errors).toEqual([]);
});

test('after three failures a captcha stands before the account', async () => {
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

  await letIn(page);
  await submit.tap();
  // Under Jest Playwright finds no place to tap in a frame.
  await page.frameLocator('iframe').getByRole('checkbox').dispatchEvent('click');
  await page.getByTestId('tabCart-badge').waitFor();
  expect(errors).toEqual([]);
});
