import type {Page} from 'playwright-core';
import {getVisible, openApp, waitForPointerHandlers} from './openApp';

const getBox = async (locator: ReturnType<Page['locator']>) => {
  const box = await locator.boundingBox();
  if (!box) {
    throw new Error('The element to press is not visible');
  }
  return box;
};

test('a press just beside a small button activates it, unless another button is under the finger', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  const sheet = page.getByText('Выберите действие');
  const more = await getBox(page.getByLabel('Подробнее').first());
  await waitForPointerHandlers(page);
  // Press the card just below the button. This must open the button's sheet, not the item.
  await page.touchscreen.tap(more.x + more.width / 2, more.y + more.height + 7);
  await sheet.waitFor();
  await page.goBack();
  await sheet.waitFor({state: 'hidden'});

  // Press the top edge of a filter. The touch area of the sort button reaches down to there, but
  // the filter must open.
  const filter = await getBox(page.getByText('Категории', {exact: true}));
  await page.touchscreen.tap(filter.x + filter.width / 2, filter.y + 1);
  await page.getByText('Мягкие игрушки').nth(1).waitFor();
  await page.goBack();
  await page.getByText('Мягкие игрушки').nth(1).waitFor({state: 'hidden'});

  // Press the gap between two buttons. The filter button is nearer, so it must react.
  const filters = await getBox(page.getByLabel('Показать фильтры'));
  await page.touchscreen.tap(filters.x + filters.width + 9, filters.y + 12);
  await page.getByText('Вес, г').waitFor();
  expect(errors).toEqual([]);
});

test.each(['tap', 'click'] as const)(
  'a %s on a button works even if it makes a field show an error that moves the button away',
  async gesture => {
    const size = {width: 390, height: 500};
    const {page, errors} = await openApp({address: '/profile/PersonalData', size});
    const add = getVisible(page, 'addPhone');
    const numbers = page.getByTestId('additionalPhone');
    await waitForPointerHandlers(page);
    await add.tap();
    await page.locator('input:focus').and(numbers).pressSequentially('91200');
    const count = await numbers.count();
    const {y, height} = await getBox(add);
    await page.mouse.move(195, 200);
    await page.mouse.wheel(0, y + height - (await getBox(getVisible(page, 'TabProfile'))).y);
    await page.waitForTimeout(300);
    await add[gesture]({delay: 60} as object);
    await numbers.nth(count).waitFor();
    await page.getByText('Введите номер').first().waitFor();
    expect(errors).toEqual([]);
  },
);

test('a filter can be pressed while the items for a typed price are being counted', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  await waitForPointerHandlers(page);
  await getVisible(page, 'filter').tap();
  await getVisible(page, 'maxPriceTextInput').fill('1000');
  const inStock = {name: 'В наличии'};
  await page.getByRole('switch', inStock).first().tap();
  await page.getByRole('switch', {...inStock, checked: true}).waitFor();
  expect(errors).toEqual([]);
});

test("dragging the row of orders with the mouse doesn't open an order", async () => {
  const {page, errors} = await openApp({address: '/profile'});
  const row = page.getByTestId('orderSlider');
  const {y} = await getBox(row);
  await waitForPointerHandlers(page);
  await page.mouse.move(300, y + 30);
  await page.mouse.down();
  await page.mouse.move(100, y + 30, {steps: 5});
  await page.mouse.up();
  expect(await row.evaluate(element => element.scrollLeft)).toBe(200);
  await page.waitForTimeout(500);
  expect(page.url()).toContain('/profile');
  await page.mouse.click(200, y + 30);
  await page.waitForURL(/OrderInfo/);
  expect(errors).toEqual([]);
});

test('a double press opens or closes a dialog, but activates nothing else at the same place', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByTestId('checkoutButton').getByText('на сумму').waitFor();
  // A page ignores presses right after it has opened.
  await page.waitForTimeout(600);
  await page.getByRole('button', {name: 'Удалить', exact: true}).first().dblclick();
  const question = page.getByText('Вы точно хотите удалить');
  await question.waitFor();
  await page.waitForTimeout(600);
  // Press the dark backdrop around the dialog.
  await page.getByTestId('TabProfile').dblclick({force: true});
  await question.waitFor({state: 'detached'});
  expect(page.url()).toMatch(/cart$/);
  await page.getByTestId('TabWish').click();
  await page.waitForURL(/wish/);
  expect(errors).toEqual([]);
});

test('in a wide window, the mouse wheel scrolls the app even if the pointer is beside the app', async () => {
  const {page, errors} = await openApp({
    size: {width: 1440, height: 900},
    // Makes the app detect a mouse.
    prepare: opened =>
      opened.addInitScript(() => {
        const {matchMedia} = window;
        window.matchMedia = query => matchMedia(query.replace('fine', 'coarse'));
      }),
  });
  const title = page.getByText('Хиты продаж', {exact: true});
  const {y} = await getBox(title);
  await waitForPointerHandlers(page);
  await page.mouse.move(100, 450);
  await page.mouse.wheel(0, 200);
  await page.waitForTimeout(300);
  expect((await getBox(title)).y).toBe(y - 200);
  expect(errors).toEqual([]);
});
