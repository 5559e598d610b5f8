import {openApp} from './openApp';
import {swipe} from './swipe';

test('a buyer leafs through the kinds of promotions, and opens what one of them leads to', async () => {
  const {page, errors} = await openApp({address: '/home/Promotions'});
  await page.getByText('Мебель, свечи и декор').waitFor();
  await swipe(page, {x: 300, y: 180}, {x: -220});
  // Wherever the finger left them, one banner comes to rest where the first one stood.
  await page.waitForFunction(() => {
    const {scrollLeft = 0} = document.querySelector('[data-testid="promotionBanners"]') ?? {};
    return scrollLeft && scrollLeft % 366 === 0;
  });
  await swipe(page, {x: 300, y: 500}, {x: -200});
  await page.getByText('Пряжа в подарок').waitFor();
  // A press while the page still glides would only stop it.
  await page.waitForTimeout(700);
  await page.getByTestId('tabBar-3').tap();

  const link = page.frameLocator('iframe').getByText('Канцтовары');
  await link.evaluate((element: HTMLElement) => element.click());
  await page.waitForURL(/Category\?categoryId=8/);
  await page.goBack();
  await link.waitFor();

  // Over the site's own page, too.
  await swipe(page, {x: 100, y: 600}, {x: 200});
  await link.waitFor({state: 'hidden'});
  expect(page.url()).toContain('/home/Promotions');
  expect(errors).toEqual([]);
});
