import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const edges = {top: 59, bottom: 34};

/** Buttons and fields that lie under the notch or in the lower strip. What scrolls may pass there. */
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

test.each([
  {address: '/cart', shows: 'Перейти к оформлению заказа'},
  {address: '/home/ItemView?itemId=3500140', shows: 'В корзине'},
  {address: '/StepsOrder/ItemView?itemId=3500140', shows: 'В корзине'},
  {address: '/StepsOrder/OrderSteps', shows: 'Перейти к данным получателя'},
  {address: '/SearchPhoto/SearchPhoto', shows: 'Здесь нет камеры. Найти товар можно и так:'},
])('on a phone with a notch all buttons of $address are within reach', async ({address, shows}) => {
  const {page, errors} = await openApp({address, edges});
  await page.getByText(shows, {exact: true}).first().waitFor();
  expect(await findCovered(page)).toEqual([]);
  expect(errors).toEqual([]);
});

test('the end of a page comes out of the lower strip', async () => {
  const size = {width: 390, height: 600};
  const {page} = await openApp({address: '/StepsOrder/Schedules?pointId=410', edges, size});
  const lastDay = page.getByTestId(/^scheduleDayInList-/).last();
  await lastDay.waitFor();
  await page
    .getByTestId('schedulesScreenScrollView')
    .evaluate(view => Object.assign(view, {scrollTop: view.scrollHeight}));
  const {y = 0, height = 0} = (await lastDay.boundingBox()) ?? {};
  expect(y).toBeGreaterThan(edges.top);
  expect(y + height).toBeLessThanOrEqual(size.height - edges.bottom);
});

test('what the keyboard leaves of a turned phone shows the field that is being filled in, and then the button', async () => {
  const size = {width: 844, height: 200};
  const {page, errors} = await openApp({address: '/profile/RefundForm', size});
  const send = page.getByText('Отправить заявку');
  for (const element of [page.getByLabel('Сумма, ₽'), send]) {
    await element.scrollIntoViewIfNeeded();
    const isSeen = await element.evaluate(shown => {
      const {x, y, width, height} = shown.getBoundingClientRect();
      return shown.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
    expect(isSeen).toBe(true);
  }
  expect(errors).toEqual([]);
});
