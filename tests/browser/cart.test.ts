import type {Locator} from 'playwright-core';
import {getVisible, openApp, scrollTo} from './openApp';

test('a buyer leaves goods out of the order, orders more of others and goes on to the checkout', async () => {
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

  // A notice about plants stands before the checkout.
  await button.tap();
  await page.getByText('Температурные ограничения').waitFor();
  expect(errors).toEqual([]);
});

test('the goods that are gone are listed at the end of a long cart, and go together', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const heading = page.getByText('Недоступные');
  await page.getByTestId('itemRowBlock-0').waitFor();
  await scrollTo(page, heading);
  await page.getByTestId('removeUnavailable').tap();
  await page.getByRole('button', {name: 'Удалить', exact: true}).last().tap();
  await heading.waitFor({state: 'detached'});
  await page.getByTestId('cartSubtitle').filter({hasText: '22 товара'}).waitFor();

  // Whoever chooses another order reads it from its start, wherever he was.
  await page.mouse.wheel(0, -200);
  await page.getByTestId('sortList').tap();
  await page.getByText('По новизне').tap();
  await page.getByTestId('itemRowBlock-0').waitFor();
  expect(errors).toEqual([]);
});

test('a press on the way to the checkout counts, though the quantity typed before it changes the sum', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByTestId('itemRowBlock-0').getByTestId('stepper').tap();
  await page.keyboard.type('3');
  await page.getByTestId('checkoutButton').tap();
  await page.getByText('Температурные ограничения').waitFor();
  expect(errors).toEqual([]);
});

test('a quantity counts once the wheel has turned the page in which it was typed', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const row = page.getByTestId('itemRowBlock-0');
  await page.mouse.move(195, 500);
  await row.getByTestId('stepper').fill('5');
  await page.mouse.wheel(0, 200);
  await row.getByTestId('cartItemPrice').filter({hasText: /7.250/}).waitFor();
  expect(errors).toEqual([]);
});

test('a cart opens where its buyer has left it, and at its top once he has put more into it', async () => {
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

  // Also if it comes only after him.
  await page.getByTestId('TabCatalog').tap();
  await page.evaluate(() => Object.assign(window, {sampleAnswerTime: 1000}));
  await add.nth(1).tap();
  await page.getByTestId('TabCart').tap();
  await page.getByTestId('cartSubtitle').filter({hasText: '26'}).waitFor();
  await page.waitForTimeout(1500);
  expect(await page.getByTestId('cartList').evaluate(list => list.scrollTop)).toBe(0);
  expect(errors).toEqual([]);
});

test('a notice that goes while the buyer reads on is away once he is back at the top', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const notice = page.getByText(/испортиться от транспортировки/);
  await notice.waitFor();
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 850);
  const plant = page.getByRole('checkbox', {name: 'Заказать Замиокулькас'});
  const place = await plant.boundingBox();
  await plant.tap();
  await page.locator('[inert]').filter({has: notice}).waitFor();
  expect(await plant.boundingBox()).toEqual(place);
  await page.mouse.wheel(0, -3000);
  await notice.waitFor({state: 'detached'});
  await page.getByText('У вас подарок!').waitFor();
  expect(errors).toEqual([]);
});

test('the rows of a cart stay under the finger while presents above them come and go', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  const row = getVisible(page, 'itemRowBlock-0');
  const getY = async (part: Locator) => Math.round((await part.boundingBox())?.y ?? Number.NaN);
  const press = async (button: string, sum: RegExp) => {
    const place = await getY(row);
    await row.getByTestId(button).tap();
    await page.getByTestId('checkoutButton').getByText(sum).waitFor();
    // Time in which the row would move.
    await page.waitForTimeout(500);
    expect(await getY(row)).toBe(place);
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

  // Whoever leaves the cart near its top comes back to its top, and sees all that has come.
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

test('whoever chooses a present for his only item finds both in the cart, however late it comes', async () => {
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
  const present = getVisible(page, 'giftBlock-0').filter({hasText: 'Заменить подарок'});
  await present.waitFor();
  await page.waitForTimeout(500);
  expect((await present.boundingBox())?.y).toBe(104);
  expect((await row.boundingBox())?.y).toBeLessThan(500);
  expect(errors).toEqual([]);
});
