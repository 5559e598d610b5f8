import {openApp} from './openApp';
import {swipe} from './swipe';

test('a horizontal swipe on an item card changes its photo, and a vertical one scrolls the page', async () => {
  const {page, errors} = await openApp();
  const card = page.locator('[data-testid^="tileImage-"]').first();
  // Waits until nothing covers the card.
  await card.tap({trial: true});
  const box = (await card.boundingBox()) ?? {x: 0, y: 0, width: 0, height: 0};
  const centre = {x: box.x + box.width / 2, y: box.y + box.height / 2};
  /**
   * Waits until a photo is visible. The sample card has two photos in a loop. Hidden photos are
   * inert.
   */
  const waitForPhoto = (number: number) =>
    card.locator(`:has(> [inert]) > :not([inert]) [alt^="Фото ${number} "]`).waitFor();

  // A swipe over more than half the width changes the photo, even if a busy machine handles it
  // slowly.
  const distance = box.width * 0.55;
  for (const [byX, number] of [
    [-distance, 2],
    [-distance, 1],
    [distance, 2],
  ] as const) {
    await swipe(page, centre, {x: byX});
    await waitForPhoto(number);
  }
  expect(new URL(page.url()).pathname).toBe('/');

  await swipe(page, centre, {y: -80});
  await page.waitForTimeout(500);
  expect((await card.boundingBox())?.y).toBeLessThan(box.y - 40);
  await waitForPhoto(2);
  expect(errors).toEqual([]);
});

test("dragging a card with the mouse doesn't open it, but the Enter key does afterwards", async () => {
  const {page, errors} = await openApp();
  const getPath = () => new URL(page.url()).pathname;
  const card = page.locator('[data-testid^="tileImage-"]').first();
  await card.tap({trial: true});
  const {x, y, width, height} = (await card.boundingBox()) ?? {x: 0, y: 0, width: 0, height: 0};
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width / 4, y + height / 2, {steps: 4});
  await page.mouse.up();
  await page.waitForTimeout(500);
  expect(getPath()).toBe('/');

  await page.locator('[data-testid^="tilesItem-"]').first().press('Enter');
  await page.waitForFunction(() => location.pathname !== '/');
  expect(errors).toEqual([]);
});

test('a full-screen photo stays open when the tablet is rotated', async () => {
  const size = {width: 820, height: 1180};
  const {page, errors} = await openApp({address: '/home/ItemView?itemId=3500140', size});
  const carousel = page.getByTestId('carouselContainer').first();
  await carousel.waitFor();
  // Skip the 360° view and the video.
  for (const photo of [1, 2]) {
    await swipe(page, {x: 600, y: 300}, {x: -450});
    await page.waitForTimeout(500 * photo);
  }
  await page.getByTestId('itemViewScreenImage-2').tap();
  const cross = page.getByTestId('closeZoomImage');
  await cross.waitFor();
  await page.setViewportSize({width: size.height, height: size.width});
  await page.waitForTimeout(1000);
  await cross.tap();
  await cross.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});
