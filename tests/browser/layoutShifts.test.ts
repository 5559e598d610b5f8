import type {Page} from 'playwright-core';
import {getVisible, openApp} from './openApp';

const {readLayoutShifts, watchLayoutShifts} = require('../../scripts/bench/watchLayoutShifts');

// Retry, because a page waits only 1.5 s for its parts, and a busy machine may need longer to load
// their code.
jest.retryTimes(3, {logErrorsBeforeRetry: true});

/** Removes the delay of responses, so that pages wait only for their code. */
const answerAtOnce = () => Object.assign(window, {sampleAnswerTime: 0});

const prepare = async (page: Page) => {
  await page.addInitScript(answerAtOnce);
  await watchLayoutShifts(page);
};

test.each([
  '/',
  '/cart',
  '/home/Category?categoryId=687',
  '/home/Promotions',
  '/home/Reviews?itemId=3500140',
  '/profile',
  '/profile/PersonalData',
  '/profile/UserReviewsAndQuestions',
])("the content of %s doesn't move while the page loads", async address => {
  const {page, errors} = await openApp({address, prepare});
  const {sum, worst} = await readLayoutShifts(page);
  expect({worst: sum > 0.01 && worst}).toEqual({worst: false});
  expect(errors).toEqual([]);
});

test.each([
  {way: 'opened by its URL', address: '/cart', time: 600},
  {way: 'opened from the home page', address: '/', time: 600},
  {way: 'opened after its rows have loaded', address: '/', time: 1000, stay: 1500},
])('on a slow network, the cart starts at the top when $way', async ({address, time, stay = 0}) => {
  const {page, errors} = await openApp({
    address,
    prepare: opened =>
      opened.addInitScript(given => Object.assign(window, {sampleAnswerTime: given}), time),
  });
  if (address === '/') {
    await page.getByRole('tab', {name: 'Корзина'}).waitFor();
    await page.waitForTimeout(stay);
    await page.getByRole('tab', {name: 'Корзина'}).tap();
  }
  await page.getByTestId('itemRowBlock-0').waitFor();
  // Wait, because late content could still scroll the cart away from its top.
  await page.waitForTimeout(time + 1000);
  expect(await page.getByTestId('cartList').evaluate(list => list.scrollTop)).toBe(0);
  expect(await page.getByText('В корзине есть важные сообщения').count()).toBe(0);
  expect(errors).toEqual([]);
});

test("the content of the home page doesn't jump while the user scrolls down and back up", async () => {
  const {page, errors} = await openApp({prepare});
  await readLayoutShifts(page);
  const list = page.getByTestId('mainContainerView');
  for (const step of [...Array(20).fill(300), ...Array(20).fill(-300)]) {
    await list.evaluate((shown, by) => shown.scrollBy(0, by), step);
    await page.waitForTimeout(150);
  }
  const {sum, worst} = await readLayoutShifts(page);
  expect({worst: sum > 0.01 && worst}).toEqual({worst: false});
  expect(errors).toEqual([]);
});

const LATE = 'Этого ждали';

test('a cart that was emptied and filled again from another page opens at the top', async () => {
  const {page, errors} = await openApp({prepare});
  const cart = page.getByRole('tab', {name: 'Корзина'});
  await cart.tap();
  const remove = page.getByRole('button', {name: 'Удалить', exact: true});
  await remove.first().tap();
  await page.getByText('Вы точно хотите удалить').waitFor();
  await remove.last().tap();
  await page.getByText('В корзине пока пусто').waitFor();
  await page.evaluate(
    notices => Object.assign(window, {sampleAnswers: {getCartNotices: {ok: true, data: notices}}}),
    [{id: 'qty', text: LATE}],
  );

  await page.getByRole('tab', {name: 'Главная'}).tap();
  await getVisible(page, /^itemViewAddToCart-/).tap();
  await page.getByTestId('tabCart-badge').waitFor();
  // A visible cart waits at most 1.5 s for the content above its rows. A hidden cart must keep
  // waiting until it opens.
  await page.waitForTimeout(2000);
  await cart.tap();
  await page.getByTestId('itemRowBlock-0').waitFor();
  await page.getByText(LATE).waitFor();
  // Wait, because late content could still scroll the cart away from its top.
  await page.waitForTimeout(1000);
  expect(await page.getByTestId('cartList').evaluate(list => list.scrollTop)).toBe(0);
  expect(errors).toEqual([]);
});

test.each([
  {
    what: 'notices that load late don’t move the rows of the cart',
    address: '/cart',
    method: 'getCartNotices',
    data: [{id: 'qty', text: LATE}],
    lateText: 'В корзине есть важные сообщения',
    below: 'itemRowBlock-0',
  },
  {
    what: 'prices that load late don’t move the delivery methods',
    address: '/StepsOrder/OrderSteps',
    press: 'Показать ещё способы',
    method: 'getDeliveryBlocks',
    data: {blocks: [0, 1, 2].map(id => ({id, deliveryInfo: {date: LATE}}))},
    below: 'deliveryType2',
  },
])('$what', async ({address, press, method, data, lateText = LATE, below}) => {
  const {page, errors} = await openApp({
    address,
    prepare: opened =>
      opened.addInitScript(name => {
        const held = new Promise(resolve => Object.assign(window, {answerLate: resolve}));
        Object.assign(window, {sampleAnswers: {[name]: held}});
      }, method),
  });
  if (press) {
    await page.getByText(press).tap();
  }
  const row = page.getByTestId(below);
  await row.waitFor();
  const before = await row.boundingBox();
  await page.evaluate(
    answer => (window as unknown as {answerLate: (given: unknown) => void}).answerLate(answer),
    {ok: true, status: 200, data},
  );
  await page.getByText(lateText).first().waitFor({state: 'attached'});
  expect(await row.boundingBox()).toEqual(before);
  expect(errors).toEqual([]);
});

test('a cart row keeps its position when a press on it removes a notice above', async () => {
  const {page, errors} = await openApp({address: '/cart', size: {width: 390, height: 1800}});
  await page.getByText('могут испортиться').waitFor();
  const plant = page.getByTestId('itemRowBlock-2');
  const before = await plant.boundingBox();
  await plant.getByTestId('cartItemCheckmark-true').tap();
  await page.locator('[inert]').getByText('могут испортиться').waitFor();
  // Wait, because the row could still move.
  await page.waitForTimeout(300);
  expect(await plant.boundingBox()).toEqual(before);
  expect(errors).toEqual([]);
});
