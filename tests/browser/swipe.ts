import type {Page} from 'playwright-core';

type Point = {x: number; y: number};

/** Moves a finger across the page, as fast as a person does. */
export const swipe = async (page: Page, from: Point, by: Partial<Point>) => {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', {type, touchPoints});
  const {x = 0, y = 0} = by;
  await touch('touchStart', from);
  for (let step = 1; step <= 8; step += 1) {
    await touch('touchMove', {x: from.x + (x * step) / 8, y: from.y + (y * step) / 8});
    await page.waitForTimeout(16);
  }
  await touch('touchEnd');
};
