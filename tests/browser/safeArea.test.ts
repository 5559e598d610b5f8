import type {Locator, Page} from 'playwright-core';
import {openApp, recoverOnPress} from './openApp';
import {swipe} from './swipe';

const edges = {top: 59, bottom: 34};

/**
 * Finds buttons and fields that the notch or the home indicator covers. Ignores scrolling content,
 * because users can scroll it out of there.
 */
const findCovered = (page: Page) =>
  page.evaluate(({top, bottom}) => {
    const isInScroll = (element: Element | null): boolean =>
      !!element &&
      ((/auto|scroll/.test(getComputedStyle(element).overflowY) &&
        element.scrollHeight > element.clientHeight) ||
        isInScroll(element.parentElement));
    return [...document.querySelectorAll('button, input, [role=button], [role=tab]')]
      .filter(element => {
        const {x, y, width, height} = element.getBoundingClientRect();
        const isSeen = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
        const isCovered = y < top || y + height > window.innerHeight - bottom;
        return isSeen && isCovered && !isInScroll(element);
      })
      .map(element => element.ariaLabel ?? element.textContent);
  }, edges);

/** Whether a press on the centre of the element would reach it. */
const isInReach = (element: Locator) =>
  element.evaluate(shown => {
    const {x, y, width, height} = shown.getBoundingClientRect();
    return shown.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

test.each([
  {address: '/cart', shows: 'Перейти к оформлению заказа'},
  {address: '/home/ItemView?itemId=3500140', shows: 'В корзине'},
  {address: '/StepsOrder/ItemView?itemId=3500140', shows: 'В корзине'},
  {address: '/StepsOrder/OrderSteps', shows: 'Перейти к данным получателя'},
  {address: '/SearchPhoto/SearchPhoto', shows: 'Здесь нет камеры. Найти товар можно и так:'},
])('on a phone with a notch, all buttons of $address can be pressed', async ({address, shows}) => {
  const {page, errors} = await openApp({address, edges});
  await page.getByText(shows, {exact: true}).first().waitFor();
  expect(await findCovered(page)).toEqual([]);
  expect(errors).toEqual([]);
});

test('on a phone with a home indicator, the end of a page can be scrolled above the indicator', async () => {
  const size = {width: 390, height: 600};
  const {page} = await openApp({address: '/StepsOrder/Schedules?pointId=410', edges, size});
  const lastDay = page.getByTestId(/^scheduleDayInList-/).last();
  await lastDay.waitFor();
  const scrolls = page.getByTestId('schedulesScreenScrollView');
  let scrollTop = 0;
  // Scroll again if the page jumps back to its top, which may happen when the user's city loads.
  while (!scrollTop) {
    await scrolls.evaluate(view => Object.assign(view, {scrollTop: view.scrollHeight}));
    await page.waitForTimeout(500);
    scrollTop = await scrolls.evaluate(view => view.scrollTop);
  }
  const {y = 0, height = 0} = (await lastDay.boundingBox()) ?? {};
  expect(y).toBeGreaterThan(edges.top);
  expect(y + height).toBeLessThanOrEqual(size.height - edges.bottom);
});

test('on a phone in landscape, a field and the button of a form can be reached above the keyboard', async () => {
  const size = {width: 844, height: 200}; // the keyboard covers the rest
  const {page, errors} = await openApp({address: '/profile/RefundForm', size});
  const send = page.getByText('Отправить заявку');
  for (const element of [page.getByLabel('Сумма, ₽'), send]) {
    await element.scrollIntoViewIfNeeded();
    expect(await isInReach(element)).toBe(true);
  }
  expect(errors).toEqual([]);
});

/**
 * Stores the data of an earlier run: a user, and an introduction that loaded too late to be shown.
 */
const storeEarlierRun = () => {
  const description = 'Выберите несколько цветов или размеров сразу. '.repeat(3);
  const pages = [{title: 'Новые фильтры', description, buttonTitle: 'Понятно', imageUri: '/'}];
  const common = [{id: 'filters', screen: 'Category', showUserType: 'all', pages}];
  const onboarding = {onboardingVersions: {common: '90'}, onboardingPages: {common}};
  const stored = {user: JSON.stringify({user: {id: 1}}), onboarding: JSON.stringify(onboarding)};
  localStorage.setItem('reducerVersion', '32.0');
  localStorage.setItem('persist:primary', JSON.stringify(stored));
};

test.each([
  {address: '/profile/WaitingList', button: 'Обновить'},
  {address: '/profile/SuccessReview', button: 'Оценить еще товар'},
  {address: '/profile/PersonalData', opener: 'Выйти на всех устройствах', button: 'Выйти'},
  {address: '/', opener: 'Да, давайте', button: 'Оставить отзыв'},
  {address: '/home/Category?categoryId=687', button: 'Понятно'},
])(
  'after the phone is rotated to landscape, the button "$button" can still be pressed',
  async ({address, opener, button}) => {
    const {page, errors} = await openApp({
      address,
      answers: {getWaitingList: {ok: false, status: 500}},
      prepare: opened => opened.addInitScript(storeEarlierRun),
    });
    if (opener) {
      await page.getByText(opener).tap();
    }
    const target = page.getByRole('button', {name: button, exact: true}).first();
    await target.waitFor();
    await page.setViewportSize({width: 667, height: 320});
    await recoverOnPress(page);
    for (let swipes = 0; swipes < 4 && !(await isInReach(target)); swipes += 1) {
      await swipe(page, {x: 333, y: 220}, {y: -100});
    }
    expect(await isInReach(target)).toBe(true);
    await target.tap();
    await target.waitFor({state: 'hidden'});
    expect(errors).toEqual([]);
  },
);
