import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const answers = {getOrderAdditional: {ok: true, status: 200, data: {items: []}}};

/** Through the notices that stand before the checkout. */
const enterCheckout = async (page: Page) => {
  const button = page.getByTestId('checkoutButton');
  await button.getByText('на сумму').waitFor();
  await button.tap();
  const keep = page.getByText('Оставить', {exact: true}).locator('visible=true');
  await keep.tap();
  await page.getByTestId('cityRow').waitFor();
};

test('a returning buyer finds his last choice, takes another day and says who receives the order', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  const next = page.getByTestId('nextScreenButton').locator('visible=true');
  await page.getByText('Адрес: Екатеринбург, ул. Складская, 12').waitFor();

  // The day stays where it was pressed, however the page around it changes.
  const day = page.getByTestId(/^shipmentDate-1/).first();
  const before = await day.boundingBox();
  await day.tap();
  await page.getByTestId('shipmentDate-1-true').waitFor();
  expect((await day.boundingBox())?.y).toBe(before?.y);

  await next.tap();
  const name = page.getByTestId('userNameInput');
  await name.fill('');
  await next.tap();
  await page.waitForFunction(
    () => document.activeElement?.getAttribute('data-testid') === 'userNameInput',
  );
  await page.keyboard.type('Соколова  Анна');
  await page.getByTestId('progressBar0').locator('visible=true').tap();

  await page.getByTestId('shipmentDate-1-true').waitFor();
  await next.tap();
  await name.waitFor();
  expect(await name.inputValue()).toBe('Соколова Анна');
  expect(errors).toEqual([]);
});
