import type {Page} from 'playwright-core';
import {openApp} from './openApp';

/** Text, label or test id of an element. */
type Name = string | RegExp;

/**
 * Returns the point to press on an element. `share` is its position across the element's width,
 * from 0 (left) to 1 (right).
 */
const findPoint = async (page: Page, name: Name, share = 0.5) => {
  const found = page
    .getByTestId(name)
    .or(page.getByText(name, {exact: true}))
    .or(page.getByLabel(name, {exact: true}))
    .filter({visible: true})
    .first();
  await found.waitFor();
  // A page ignores presses right after it has opened.
  await page.waitForTimeout(600);
  await found.scrollIntoViewIfNeeded();
  const {x = 0, y = 0, width = 0, height = 0} = (await found.boundingBox()) ?? {};
  return {x: x + width * share, y: y + height / 2};
};

/** Presses one point after the other, without waiting for the page to handle each press. */
const press = async (page: Page, points: {x: number; y: number}[], gap: number) => {
  const presses: Promise<void>[] = [];
  for (const {x, y} of points) {
    presses.push(page.touchscreen.tap(x, y));
    await page.waitForTimeout(gap);
  }
  await Promise.all(presses);
};

/**
 * Name of the element to press, path of the page afterwards, and position of the press across the
 * element's width (0 to 1).
 */
type Step = [name: Name, path: string, share?: number];

const SHOP: Step[] = [
  ['mainCityHeader', '/home/CityList'],
  ['city-27503894', '/'],
  ['TabSearch', '/catalog'],
  ['Игрушки', '/catalog/Category'],
  // When pressed, these buttons turn into a stepper and a link to the cart. A second press would
  // hit one of them.
  ['itemViewAddToCart-7102000', '/catalog/Category', 0.05],
  ['itemViewAddToCart-7102060', '/catalog/Category', 0.6],
  [/^Товар Часы песочные/, '/catalog/ItemView'],
  ['addToCart', '/catalog/ItemView', 0.1],
  ['headerBack', '/catalog/Category'],
  [/^Товар Часы песочные/, '/catalog/ItemView'],
  ['goToCart', '/cart'],
];

const CHECKOUT: Step[] = [
  ['checkoutButton', '/OtherItemList/OtherItemList'],
  ['Оставить', '/StepsOrder/OrderSteps'],
  ['Показать ещё способы', '/StepsOrder/OrderSteps'],
  ['nextScreenButton', '/StepsOrder/OrderInfoStep'],
  ['nextScreenButton', '/StepsOrder/OrderPaymentStep'],
  ['Наличными', '/StepsOrder/OrderPaymentStep'],
  ['nextScreenButton', '/StepsOrder/OrderDetailsStep'],
  ['Вернуться назад', '/StepsOrder/OrderPaymentStep'],
];

test.each([
  {name: 'a very fast double press', gap: 80, slowness: 1},
  {name: 'a fast double press', gap: 150, slowness: 1},
  {name: 'a slow double press', gap: 350, slowness: 1},
  {name: 'a fast double press on a slow phone', gap: 150, slowness: 6},
])(
  'in the shop and the checkout, $name activates each button only once',
  async ({gap, slowness}) => {
    const walk = async (address: string, steps: Step[]) => {
      const {page, errors} = await openApp({address});
      const session = await page.context().newCDPSession(page);
      await page.getByTestId('tabCart-badge').filter({hasText: '24'}).waitFor();
      for (const [name, path, share] of steps) {
        const point = await findPoint(page, name, share);
        await session.send('Emulation.setCPUThrottlingRate', {rate: slowness});
        await press(page, [point, point], gap);
        await session.send('Emulation.setCPUThrottlingRate', {rate: 1});
        // A busy machine may need a while to open the page. Then wait a moment longer, because the
        // effect of the second press would appear only afterwards.
        const isThere = ({pathname}: URL) => pathname === path;
        await page.waitForURL(isThere, {timeout: 5000}).catch(() => undefined);
        await page.waitForTimeout(600);
        expect([name, new URL(page.url()).pathname]).toEqual([name, path]);
      }
      const inCart = address === '/' ? '27' : '24';
      await page
        .getByTestId('tabCart-badge')
        .filter({hasText: inCart})
        .waitFor({state: 'attached'});
      expect(errors).toEqual([]);
    };
    await Promise.all([walk('/', SHOP), walk('/cart', CHECKOUT)]);
  },
);

test('a double press on a delete button removes only one item', async () => {
  const {page, errors} = await openApp({address: '/profile/UserReviewsAndQuestions'});
  const items = page.getByTestId('itemsForEvaluation').getByLabel('Удалить');
  const cross = await findPoint(page, 'Удалить');
  const count = await items.count();
  await press(page, [cross, cross], 150);
  await page.waitForTimeout(500);
  expect(await items.count()).toBe(count - 1);
  expect(errors).toEqual([]);
});

test("a double press on an item's cart button doesn't open the keyboard for its quantity", async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  const button = await findPoint(page, 'itemViewAddToCart-7102000');
  await press(page, [button, button], 200);
  await page.getByTestId('stepper').filter({visible: true}).first().waitFor();
  await page.waitForTimeout(300);
  expect(await page.locator('input:focus').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('after a double press on the search bar, the search field has the focus', async () => {
  const {page, errors} = await openApp();
  const field = page.getByTestId('searchTextField').and(page.locator('input:focus'));
  // Open the search once before the double press. Then it opens faster, so its field already has
  // the focus at the second press.
  for (const presses of [1, 2]) {
    const search = await findPoint(page, 'Найти в Тавимарт');
    await press(page, Array(presses).fill(search), 300);
    await field.waitFor();
    await page.goBack();
  }
  expect(errors).toEqual([]);
});

type Quick = {
  title: string;
  address: string;
  /** Elements to press beforehand. */
  before?: Name[];
  presses: [name: Name, share?: number][];
  times?: number;
  waitForResult: (page: Page) => Promise<unknown>;
};

const QUICK: Quick[] = [
  {
    title: 'five quick presses on "+" increase the quantity by five',
    address: '/home/ItemView?itemId=3500140',
    presses: [['plusButton']],
    times: 5,
    waitForResult: page => page.locator('[aria-label="Количество товара"][value="7"]').waitFor(),
  },
  {
    title: 'four quick presses on "next" skip four stories, even into another group',
    address: '/',
    before: ['Кухня мечты'],
    presses: [['Следующая история']],
    times: 4,
    // Also accept the next story: on a slow machine, the first story may end before the presses.
    waitForResult: page =>
      page.waitForFunction(() =>
        [...document.querySelectorAll('div[dir]')].some(line => {
          const {left, right} = line.getBoundingClientRect();
          const isInSight = left >= 0 && right <= window.innerWidth;
          return isInSight && /^(Робот «Пиксель»|Всё для дачи)/.test(line.textContent ?? '');
        }),
      ),
  },
  {
    title: 'after quick presses on two neighbouring stars, the second one is selected',
    address: '/profile/UserReviewsAndQuestions',
    before: [/^Товар/],
    presses: [
      ['star-2-false', 0.9],
      ['star-3-false', 0.1],
    ],
    waitForResult: page => page.getByTestId('star-3-true').waitFor(),
  },
  {
    title: 'a quick double press zooms in on a photo',
    address: '/home/ItemView?itemId=3502060',
    before: ['itemViewScreenImage-0'],
    presses: [['zoomScreenImage-0']],
    times: 2,
    waitForResult: page =>
      page.waitForFunction(() => {
        const photo = document.querySelector('[data-testid="zoomScreenImage-0"]');
        return photo && photo.getBoundingClientRect().width > window.innerWidth;
      }),
  },
];

test.each(QUICK)('$title', async quick => {
  const {page, errors} = await openApp({address: quick.address});
  for (const name of quick.before ?? []) {
    await press(page, [await findPoint(page, name)], 1000);
  }
  const points = [];
  for (const [name, share] of quick.presses) {
    points.push(await findPoint(page, name, share));
  }
  await press(
    page,
    Array(quick.times ?? 1)
      .fill(points)
      .flat(),
    200,
  );
  // Fail before the stories advance automatically, which would look like the effect of a press.
  page.setDefaultTimeout(4000);
  await quick.waitForResult(page);
  expect(errors).toEqual([]);
});

test('if the user scrolls the cart between two clicks at the same place, the clicks deselect two different rows', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const {x, y} = await findPoint(page, 'cartItemCheckmark-true');
  const nextCheckbox = await page.getByTestId('cartItemCheckmark-true').nth(1).elementHandle();
  const {y: nextTop = 0} = (await nextCheckbox?.boundingBox()) ?? {};
  await page.mouse.click(x, y);
  await page.mouse.wheel(0, nextTop + 20 - y);
  await page.waitForFunction(
    at => Math.abs((at.tick?.getBoundingClientRect().top ?? 0) + 20 - at.mouse) < 4,
    {tick: nextCheckbox, mouse: y},
  );
  await page.mouse.click(x, y);
  await page.getByTestId('cartItemCheckmark-false').nth(1).waitFor();
  expect(errors).toEqual([]);
});
