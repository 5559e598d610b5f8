import {openApp} from './openApp';
import {swipe} from './swipe';

test('a user swipes through the promotions and opens a link on one of their pages', async () => {
  const {page, errors} = await openApp({address: '/home/Promotions'});
  await page.getByText('Мебель, свечи и декор').waitFor();
  await swipe(page, {x: 300, y: 180}, {x: -220});
  // Wait until the row has snapped to a banner. The banners are 366 px apart.
  await page.waitForFunction(() => {
    const {scrollLeft = 0} = document.querySelector('[data-testid="promotionBanners"]') ?? {};
    return scrollLeft && scrollLeft % 366 === 0;
  });
  await swipe(page, {x: 300, y: 500}, {x: -200});
  await page.getByText('Пряжа в подарок').waitFor();
  // While the page is still moving, a press would only stop it.
  await page.waitForTimeout(700);
  await page.getByTestId('tabBar-3').tap();

  const link = page.frameLocator('iframe').getByText('Канцтовары');
  await link.evaluate((element: HTMLElement) => element.click());
  await page.waitForURL(/Category\?categoryId=8/);
  await page.goBack();
  await link.waitFor();

  // A swipe also works over the embedded page of the website.
  await swipe(page, {x: 100, y: 600}, {x: 200});
  await link.waitFor({state: 'hidden'});
  expect(page.url()).toContain('/home/Promotions');
  expect(errors).toEqual([]);
});
