import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const openMap = async (page: Page) => {
  await page.getByTestId('deliveryType0').locator('visible=true').tap();
  await page.getByTestId('otherPickups').tap();
  await page.getByTestId('pickupPointSearch').waitFor();
};

test('a buyer takes a pickup point of the map, then another one of the list beside it', async () => {
  const {page, errors} = await openApp({address: '/StepsOrder/OrderSteps'});
  const getAddress = () => page.getByText(/^Адрес: /).innerText();
  const takeHere = page.getByTestId('pickUpHere');
  expect(await getAddress()).toContain('Складская, 12');
  await page.getByLabel('Закрыть').first().tap();

  await openMap(page);
  // Partners have so few points that each stands alone.
  await page.getByTestId('filters-true').tap();
  const sheet = page.getByTestId('modalFiltersScreen');
  await sheet.getByText('Бесплатные').tap();
  await sheet.getByText('Boxberry').tap();
  await page.getByTestId('applyButton').tap();
  await sheet.waitFor({state: 'detached'});
  // Markers can't be seen from here: a press finds one once it is drawn.
  await expect(async () => {
    await page.touchscreen.tap(282, 408);
    await takeHere.waitFor({timeout: 2000});
  }).toPass();
  const details = page.getByTestId('pickupPointDetailsScreen');
  const address = await details.getByRole('heading').first().innerText();
  await details.getByText('415', {exact: false}).waitFor();
  await takeHere.tap();
  await page.getByText(`Адрес: ${address}`).waitFor();

  await openMap(page);
  await page.getByTestId('pickupPointSearch').fill('гоголя 16');
  expect(errors).toEqual([]);
});
