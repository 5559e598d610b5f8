import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const openMap = async (page: Page) => {
  await page.getByTestId('deliveryType0').locator('visible=true').tap();
  await page.getByTestId('otherPickups').tap();
  await page.getByTestId('pickupPointSearch').waitFor();
};

/** Tests can't see markers on the map, so press until one reacts. */
const pressMarker = async (page: Page, x: number, y: number) => {
  const details = page.getByTestId('pickupPointDetailsScreen');
  while (!(await details.isVisible())) {
    await page.touchscreen.tap(x, y);
    await page.waitForTimeout(500);
  }
  return details;
};

/** All maps stay blank without this file. */
const MAP_FILE = '**/maplibre-gl-worker.mjs*';

test('a user selects a pickup point on the map, then another one in the list', async () => {
  const {page, errors} = await openApp({
    address: '/StepsOrder/OrderSteps',
    // The first request for this file fails, so the map must load it again.
    prepare: page =>
      page.route(MAP_FILE, async route => {
        await route.abort();
        await page.unroute(MAP_FILE);
      }),
  });
  const takeHere = page.getByTestId('pickUpHere');
  await page.getByText('Адрес: Екатеринбург, ул. Складская, 12').waitFor();

  await openMap(page);
  // Show only the points of Boxberry. They are too few for the map to group them, and a press on a
  // group would only zoom in.
  await page.getByTestId('filters-true').tap();
  const filters = page.getByTestId('modalFiltersScreen');
  await filters.getByText('Бесплатные').tap();
  await filters.getByText('Boxberry').tap();
  await page.getByTestId('applyButton').tap();
  await filters.waitFor({state: 'detached'});
  // The map keeps its position while another page covers it.
  await page.getByText('Екатеринбург', {exact: true}).locator('visible=true').tap();
  await page.getByText('Новосибирск', {exact: true}).waitFor();
  await page.goBack();
  const details = await pressMarker(page, 282, 408);
  await details.getByText('Boxberry').waitFor();
  const address = await details.getByRole('heading').first().innerText();
  await takeHere.tap();
  await page.getByText(`Адрес: ${address}`).waitFor();

  await openMap(page);
  const search = page.getByTestId('pickupPointSearch');
  await search.fill('гоголя 16');
  await page.getByText('Сбросить параметры поиска').tap();
  await search.fill('гоголя 16');
  await page.getByText('Екатеринбург, ул. Гоголя, 16', {exact: true}).tap();
  await takeHere.tap();
  await page.getByText('Принять').tap();
  await page.getByText('Адрес: Екатеринбург, ул. Гоголя, 16').waitFor();
  expect(errors).toEqual([]);
});
