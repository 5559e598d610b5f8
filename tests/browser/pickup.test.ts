import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const openMap = async (page: Page) => {
  await page.getByTestId('deliveryType0').locator('visible=true').tap();
  await page.getByTestId('otherPickups').tap();
  await page.getByTestId('pickupPointSearch').waitFor();
};

/** Markers can't be seen from here: a press finds one as soon as it is drawn. */
const pressMarker = async (page: Page, x: number, y: number) => {
  const details = page.getByTestId('pickupPointDetailsScreen');
  while (!(await details.isVisible())) {
    await page.touchscreen.tap(x, y);
    await page.waitForTimeout(500);
  }
  return details;
};

/** Without it no map draws anything. */
const MAP_FILE = '**/maplibre-gl-worker.mjs*';

test('a buyer takes a pickup point of the map, then another one of the list beside it', async () => {
  const {page, errors} = await openApp({
    address: '/StepsOrder/OrderSteps',
    // The first request is lost.
    prepare: page =>
      page.route(MAP_FILE, async route => {
        await route.abort();
        await page.unroute(MAP_FILE);
      }),
  });
  const takeHere = page.getByTestId('pickUpHere');
  await page.getByText('Адрес: Екатеринбург, ул. Складская, 12').waitFor();

  await openMap(page);
  // This company has so few points that each stands alone.
  await page.getByTestId('filters-true').tap();
  const filters = page.getByTestId('modalFiltersScreen');
  await filters.getByText('Бесплатные').tap();
  await filters.getByText('Boxberry').tap();
  await page.getByTestId('applyButton').tap();
  await filters.waitFor({state: 'detached'});
  // The map stays where it is while another page lies over it.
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
