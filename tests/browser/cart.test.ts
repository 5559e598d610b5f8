import type {Locator} from 'playwright-core';
import {getVisible, openApp, scrollTo} from './openApp';

test('a user deselects a cart item, increases its quantity, removes it and continues to the notice before the checkout', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const button = page.getByTestId('checkoutButton');
  await button.getByText('22 товара на сумму').waitFor();

  const row = page.getByTestId('itemRowBlock-0');
  await row.getByTestId('cartItemCheckmark-true').tap();
  await button.getByText('21 товар на сумму').waitFor();
  await row.getByTestId('plusButton').tap();
  await row.getByTestId('cartItemPrice').filter({hasText: /2.900/}).waitFor();

  await row.getByTestId('trash').tap();
  await page.getByRole('button', {name: 'Удалить', exact: true}).last().tap();
  await page.getByTestId('tabCart-badge').filter({hasText: '23'}).waitFor();
  await button.getByText('21 товар на сумму').waitFor();

  await button.tap();
  await page.getByText('Температурные ограничения').waitFor();
  expect(errors).toEqual([]);
});

test('a user removes all unavailable items at once, at the end of a long cart, then sorts the cart and sees its top', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const heading = page.getByText('Недоступные');
  await page.getByTestId('itemRowBlock-0').waitFor();
  await scrollTo(page, heading);
  await page.getByTestId('removeUnavailable').tap();
  await page.getByRole('button', {name: 'Удалить', exact: true}).last().tap();
  await heading.waitFor({state: 'detached'});
  await page.getByTestId('cartSubtitle').filter({hasText: '22 товара'}).waitFor();

  await page.mouse.wheel(0, -200);
  await page.getByTestId('sortList').tap();
  await page.getByText('По новизне').tap();
  await page.getByTestId('itemRowBlock-0').waitFor();
  expect(errors).toEqual([]);
});

test('the checkout button works right after the user types a quantity, although this changes the sum on the button', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByTestId('itemRowBlock-0').getByTestId('stepper').tap();
  await page.keyboard.type('3');
  await page.getByTestId('checkoutButton').tap();
  await page.getByText('Температурные ограничения').waitFor();
  expect(errors).toEqual([]);
});

test('typed digits replace the old quantity, even on a busy page', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const field = page.getByTestId('itemRowBlock-0').getByTestId('stepper');
  await field.waitFor();
  // On a busy page, timers are late.
  await page.evaluate(() => {
    const {setTimeout} = window;
    const setLateTimeout = (run: () => void, ms = 0) => setTimeout(run, ms + 200);
    Object.assign(window, {setTimeout: setLateTimeout});
  });
  await field.tap();
  await page.keyboard.type('17', {delay: 400});
  expect(await field.inputValue()).toBe('17');
  expect(errors).toEqual([]);
});

test('a typed quantity is saved when the user scrolls with the mouse wheel', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const row = page.getByTestId('itemRowBlock-0');
  await page.mouse.move(195, 500);
  await row.getByTestId('stepper').fill('5');
  await page.mouse.wheel(0, 200);
  await row.getByTestId('cartItemPrice').filter({hasText: /7.250/}).waitFor();
  expect(errors).toEqual([]);
});

test('the cart keeps its scroll position, but opens at the top after an item was added', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const first = getVisible(page, 'itemRowBlock-0');
  await first.waitFor();
  await scrollTo(page, getVisible(page, 'itemRowBlock-12'));
  await page.getByTestId('TabCatalog').tap();
  const add = page.getByRole('button', {name: /^В корзину/});
  await scrollTo(page, add.first());
  await page.getByTestId('TabCart').tap();
  await getVisible(page, 'itemRowBlock-12').waitFor();
  expect(await first.isVisible()).toBe(false);

  await page.getByTestId('TabCatalog').tap();
  await add.first().tap();
  await page.getByTestId('tabCart-badge').filter({hasText: '25'}).waitFor();
  await page.getByTestId('TabCart').tap();
  await first.waitFor();

  // The cart also opens at the top if the new item arrives only after the cart has opened.
  await page.getByTestId('TabCatalog').tap();
  await page.evaluate(() => Object.assign(window, {sampleAnswerTime: 1000}));
  await add.nth(1).tap();
  await page.getByTestId('TabCart').tap();
  await page.getByTestId('cartSubtitle').filter({hasText: '26'}).waitFor();
  await page.waitForTimeout(1500);
  expect(await page.getByTestId('cartList').evaluate(list => list.scrollTop)).toBe(0);
  expect(errors).toEqual([]);
});

test('if the user deselects a plant further down, the notice about plants disappears without moving the rows', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const notice = page.getByText(/испортиться от транспортировки/);
  await notice.waitFor();
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 850);
  const plant = page.getByRole('checkbox', {name: 'Заказать Замиокулькас'});
  const position = await plant.boundingBox();
  await plant.tap();
  await page.locator('[inert]').filter({has: notice}).waitFor();
  expect(await plant.boundingBox()).toEqual(position);
  await page.mouse.wheel(0, -3000);
  await notice.waitFor({state: 'detached'});
  await page.getByText('У вас подарок!').waitFor();
  expect(errors).toEqual([]);
});

test('the rows of the cart keep their position when gifts above them appear or disappear', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const row = getVisible(page, 'itemRowBlock-0');
  const getY = async (part: Locator) => Math.round((await part.boundingBox())?.y ?? Number.NaN);
  const press = async (button: string, sum: RegExp) => {
    const top = await getY(row);
    await row.getByTestId(button).tap();
    await page.getByTestId('checkoutButton').getByText(sum).waitFor();
    // Wait, because the row could still move.
    await page.waitForTimeout(500);
    expect(await getY(row)).toBe(top);
  };
  const scroll = async (distance: number) => {
    await page.mouse.move(195, 500);
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(500);
  };
  const toChoose = page.getByText('Выбрать подарок');
  await page.getByTestId('selectAll').tap();
  await toChoose.waitFor({state: 'detached'});
  await press('cartItemCheckmark-false', /1.690/);
  await press('plusButton', /3.380/);
  expect(await toChoose.count()).toBe(0);

  // If the user leaves the cart near its top, it reopens at the top, with the gifts that have
  // appeared there.
  const offer = page.getByTestId('cartList').getByText('У вас подарок!');
  for (const distance of [0, 60, 99]) {
    await scroll(distance);
    await page.getByTestId('TabCatalog').tap();
    await page.getByTestId('TabCart').tap();
    await toChoose.waitFor();
    await page.waitForTimeout(500);
    expect(await page.getByTestId('cartList').evaluate(list => list.scrollTop)).toBe(0);
    expect(await getY(offer)).toBe(132);
    expect(await getY(page.getByTestId('selectAll'))).toBeGreaterThan(0);
  }
  await scroll((await getY(row)) - 300);
  await press('plusButton', /5.070/);
  await press('minusButton', /3.380/);
  await press('cartItemCheckmark-true', /не выбраны/);
  await press('cartItemCheckmark-false', /3.380/);

  await scroll(-3000);
  await page.getByRole('button', {name: 'Закрыть'}).tap();
  await offer.waitFor({state: 'detached'});
  expect(await getY(page.getByText(/Пиротехнику не принимает/))).toBeLessThan(206);
  expect(errors).toEqual([]);
});

test('if the user adds a gift to a cart with one item, the gift and the item are both visible, even if the gift loads late', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByLabel('Удалить', {exact: true}).first().tap();
  await page.getByText('Удалить', {exact: true}).last().tap();
  const wishes = page.getByTestId('wishItemsBlock').getByRole('button', {name: /^В корзину/});
  await wishes.first().tap();
  const row = getVisible(page, 'itemRowBlock-0');
  await row.getByTestId('plusButton').tap();
  const choose = page.getByText('Выбрать', {exact: true}).filter({visible: true}).first();
  await choose.tap();
  await page.getByText('Выбор подарка').waitFor();
  await page.evaluate(() => Object.assign(window, {sampleAnswerTime: 1000}));
  await choose.tap();
  await page.getByText('Готово').tap();
  const gift = getVisible(page, 'giftBlock-0').filter({hasText: 'Заменить подарок'});
  await gift.waitFor();
  await page.waitForTimeout(500);
  expect((await gift.boundingBox())?.y).toBe(104);
  expect((await row.boundingBox())?.y).toBeLessThan(500);
  expect(errors).toEqual([]);
});
