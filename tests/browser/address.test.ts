import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const field = (page: Page) => page.getByTestId('addressInputMapScreen');
const waitForAddress = async (page: Page, text: RegExp) => {
  while (!text.test(await field(page).inputValue())) {
    await page.waitForTimeout(50);
  }
};

test('a user selects a house on the map, corrects the address with the keyboard, and the checkout shows it', async () => {
  const {page, errors} = await openApp({address: '/StepsOrder/OrderSteps'});
  await page.getByText('Показать ещё способы').tap();
  await page.getByText('Адресная доставка').tap();

  const map = page.locator('canvas');
  await map.waitFor();
  const {width = 0, height = 0} = (await map.boundingBox()) ?? {};
  await page.getByRole('progressbar').waitFor({state: 'detached'});
  await map.tap({position: {x: width / 3, y: height / 2}});
  await waitForAddress(page, /г Екатеринбург, ул .+, д \d+$/);

  // Use only the keyboard from here on.
  await field(page).focus();
  await page.keyboard.press('Enter');
  const search = page.getByTestId('addressInput');
  await search.and(page.locator(':focus')).waitFor();
  const found = await search.inputValue();
  await page.keyboard.type('4');
  expect(await search.inputValue()).toBe(`${found}4`);
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('Мира 12');
  await page.getByRole('button', {name: /ул Мира, д 12$/}).waitFor();
  await page.keyboard.press('Enter');
  await waitForAddress(page, /ул Мира, д 12$/);
  await page.getByTestId('bringHere').and(page.locator(':enabled')).press('Enter');
  await page.getByTestId('flatNum').press('5');
  await page.getByTestId('done').press('Enter');
  await page.getByText('Доставка службой Тавимарт').first().tap();

  await page.getByText('Адрес: ул Мира, д. 12, кв. 5').waitFor();
  expect(errors).toEqual([]);
});
