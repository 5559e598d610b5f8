import type {Page} from 'playwright-core';
import {openApp, waitForPointerHandlers} from './openApp';

/**
 * Simulates iPhones: older ones lack `checkVisibility`, and none fires `focusout` when the focused
 * element is removed.
 */
const prepare = (page: Page) =>
  page.addInitScript(() => {
    Reflect.deleteProperty(Element.prototype, 'checkVisibility');
    const {removeChild} = Node.prototype;
    const silence = (event: Event) => event.stopImmediatePropagation();
    Node.prototype.removeChild = function <T extends Node>(child: T) {
      window.addEventListener('focusout', silence, true);
      removeChild.call(this, child);
      window.removeEventListener('focusout', silence, true);
      return child;
    };
  });

const open = async (address: string) => {
  const opened = await openApp({address, prepare});
  await waitForPointerHandlers(opened.page);
  return opened;
};

const waitForFocus = (page: Page, name: string) =>
  page.waitForFunction(
    expectedName => (document.activeElement as HTMLElement).ariaLabel === expectedName,
    name,
  );

/**
 * Presses a key and waits until the page has rendered. Returns the name and the card number of the
 * focused element, and whether a bar covers it. Press Shift to check the focus without moving it.
 */
const press = async (page: Page, key: string) => {
  await page.keyboard.press(key);
  await page.waitForTimeout(50);
  return page.evaluate(() => {
    const focused = document.activeElement as HTMLElement;
    const {x, y, width, height} = focused.getBoundingClientRect();
    const topElement = document.elementFromPoint(x + width / 2, y + height / 2);
    const card = focused.closest<HTMLElement>('[data-testid^="itemBlock-"]');
    return {
      card: card && Number(card.dataset.testid?.split('-')[1]),
      isCovered: !focused.contains(topElement) && !topElement?.contains(focused),
      name: focused.ariaLabel,
    };
  });
};

test('the Tab key goes through all items of a list in order, and the focused item is never covered by a bar', async () => {
  const {page, errors} = await open('/home/Category?categoryId=687');
  await page.getByTestId('sortList').press('Enter');
  await page.getByTestId('sheetBackdrop').waitFor();
  await page.keyboard.press('Escape');
  await waitForFocus(page, 'Сортировка');
  await press(page, 'Tab');
  expect(await press(page, 'Shift+Tab')).toMatchObject({name: 'Сортировка'});

  const cards: number[] = [];
  const covered: unknown[] = [];
  for (const [key, end] of [
    ['Tab', 18],
    ['Shift+Tab', 12],
  ] as const) {
    while (cards.at(-1) !== end && cards.length < 30) {
      const focused = await press(page, key);
      if (focused.card !== null && focused.card !== cards.at(-1)) {
        cards.push(focused.card);
      }
      if (focused.isCovered) {
        covered.push(focused);
      }
    }
  }
  // Item 9 is for adults, so it has no card until the user confirms their age.
  const cardsInOrder = [...Array(19).keys()].filter(card => card !== 9);
  expect(cards).toEqual([...cardsInOrder, 17, 16, 15, 14, 13, 12]);
  expect(covered).toEqual([]);
  expect(errors).toEqual([]);
});

test('the sticky bar of a list keeps the focus while the user scrolls, and a hidden bar reappears when it gets the focus', async () => {
  const {page, errors} = await open('/home/Category?categoryId=687');
  const sort = page.locator('[data-testid="sortList"]:not([inert] *)');
  const scroll = async (distance: number) => {
    await page.mouse.wheel(0, distance);
    await page.waitForTimeout(500);
  };
  await sort.focus();
  await page.mouse.move(195, 500);
  await scroll(900);
  await scroll(-200);
  expect(await sort.count()).toBe(1);
  expect(await press(page, 'Shift')).toMatchObject({name: 'Сортировка', isCovered: false});

  // Scrolling down hides the bar. It returns when it gets the focus.
  await scroll(300);
  await page.getByTestId('changeView').focus();
  await press(page, 'Shift+Tab');
  await page.waitForTimeout(500);
  expect(await press(page, 'Shift')).toMatchObject({isCovered: false});
  await sort.press('Enter');
  await page.getByTestId('sheetBackdrop').waitFor();
  expect(errors).toEqual([]);
});

test('arrow keys change the photos of an item, and closing the full-screen view focuses the photo that it showed last', async () => {
  const {page, errors} = await open('/home/ItemView?itemId=3500000');
  await page.getByRole('button', {name: 'Фото 1 из 2'}).focus();
  await page.keyboard.press('ArrowRight');
  await waitForFocus(page, 'Фото 2 из 2');
  await page.keyboard.press('Enter');
  const viewer = page.getByRole('dialog');
  await viewer.getByLabel('Страница 2 из 2').waitFor();
  for (const [key, photo] of [
    ['ArrowLeft', 1],
    ['ArrowRight', 2],
    ['ArrowLeft', 1],
  ]) {
    await page.keyboard.press(String(key));
    await viewer.getByLabel(`Страница ${photo} из 2`).waitFor();
  }
  await page.keyboard.press('Escape');
  await waitForFocus(page, 'Фото 1 из 2');
  expect(errors).toEqual([]);
});

test('closing a sheet focuses the button that opened it, and removing an item focuses the next item', async () => {
  const {page, errors} = await open('/wish');
  const field = page.getByTestId('collectionName');
  await page.getByRole('button', {name: 'Новый список'}).press('Enter');
  await field.waitFor();
  await page.keyboard.press('Escape');
  await field.waitFor({state: 'detached'});
  await waitForFocus(page, 'Новый список');

  await page
    .getByRole('button', {name: /^В корзину/})
    .first()
    .press('Enter');
  await waitForFocus(page, 'Увеличить количество товара');

  const name = (await page.getByTestId('itemBlock-0').getAttribute('aria-label')) ?? '';
  await page.getByRole('button', {name: 'Подробнее'}).first().press('Enter');
  await page.getByRole('button', {name: 'Удалить из избранного'}).press('Enter');
  await page.getByLabel(name, {exact: true}).waitFor({state: 'detached'});
  const focused = await page.locator('[aria-label="Подробнее"]:focus').boundingBox();
  expect(focused?.y).toBeLessThan(400);
  expect(errors).toEqual([]);
});

test.each([
  {what: 'the row that the search bar of the home page covers', address: '/', next: 'Поиск'},
  {what: 'the hidden bar of a list', address: '/home/PromoList?offerId=1', next: 'Главная'},
])('the Tab key skips $what', async ({address, next}) => {
  const {page} = await open(address);
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 900);
  await page.waitForTimeout(500);
  await page.getByLabel(next, {exact: true}).filter({visible: true}).first().focus();
  expect(await press(page, 'Shift+Tab')).toMatchObject({isCovered: false});
});

test.each([
  {what: 'a banner in a carousel', address: '/', id: 'pressedImage'},
  {what: 'the delete button that a swipe reveals', address: '/profile/WaitingList', id: 'trash-0'},
])('$what stays visible while it has the focus', async ({address, id}) => {
  const {page} = await open(address);
  await page.getByTestId(id).first().focus();
  const {name} = await press(page, 'Shift');
  await page.waitForTimeout(4000);
  expect(await press(page, 'Shift')).toMatchObject({name, isCovered: false});
});

test('after banners were dragged with the mouse, arrow keys change them and Space scrolls the page', async () => {
  const {page, errors} = await openApp();
  const waitForBanner = (name: string) =>
    page.locator(`:has(> [inert]) > :not([inert]) [aria-label="${name}"]`).waitFor();
  const banner = page.getByLabel('Уют со скидкой');
  // Drag at once, before the code that handles keys has loaded.
  await banner.click({trial: true});
  const {x, y, width} = (await banner.boundingBox()) ?? {x: 0, y: 0, width: 0};
  await page.mouse.move(x + width * 0.8, y + 50);
  await page.mouse.down();
  await page.mouse.move(x, y + 50, {steps: 4});
  await page.mouse.up();
  await waitForBanner('Новинки недели');
  await page.keyboard.press('ArrowLeft');
  await waitForBanner('Уют со скидкой');
  await page.keyboard.press('Space');
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe('/');
  expect((await banner.boundingBox())?.y ?? -1).toBeLessThan(0);
  expect(errors).toEqual([]);
});

test('pressing the button that shows more delivery methods focuses one of these methods', async () => {
  const {page, errors} = await open('/StepsOrder/OrderSteps');
  await page.getByRole('button', {name: 'Показать ещё способы'}).press('Enter');
  await page.locator('[data-testid^="deliveryType"]:focus').waitFor();
  await page.getByTestId('deliveryTypeQuestion').press('Enter');
  await page.getByRole('dialog', {name: /^По пути наши машины/}).waitFor();
  expect(errors).toEqual([]);
});

test('after a mouse click, keys scroll the visible page or sheet, and Space presses the button of a dialog', async () => {
  const {page, errors} = await open('/home/Category?categoryId=687');
  /**
   * Presses a key and returns the scroll position of the visible page or sheet once it has stopped
   * moving.
   */
  const pressAndRead = async (key: string) => {
    await page.keyboard.press(key);
    await page.waitForTimeout(1000);
    return page.evaluate(() => {
      let element = document.elementFromPoint(195, 422);
      while (element && !element.scrollTop) {
        element = element.parentElement;
      }
      return element?.scrollTop ?? 0;
    });
  };
  await page.getByTestId('filter').first().click();
  await page.getByTestId('sheetBackdrop').waitFor();
  await page.waitForTimeout(500);
  expect(await pressAndRead('Space')).toBeGreaterThan(100);
  expect(await pressAndRead('Home')).toBe(0);
  await page.keyboard.press('Escape');
  await page.getByTestId('sheetBackdrop').waitFor({state: 'detached'});

  await page.getByTestId('TabCart').click();
  await page.getByTestId('checkoutButton').getByText('на сумму').waitFor();
  const first = await pressAndRead('PageDown');
  expect(first).toBeGreaterThan(300);
  expect(await pressAndRead('Space')).toBeGreaterThan(first + 300);

  await page.getByRole('button', {name: 'Удалить', exact: true}).first().click();
  const question = page.getByText('Вы точно хотите удалить');
  await question.waitFor();
  await page.keyboard.press('Space');
  await question.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('the Tab key moves the focus out of a field that has a button for clearing it', async () => {
  const {page, errors} = await open('/profile/AddNotOrderedItemsToClaim?claimId=1');
  await page.getByTestId('sidSearch').press('3');
  await page.getByRole('button', {name: 'Очистить запрос'}).waitFor();
  await press(page, 'Tab');
  await page.getByTestId('accept').and(page.locator(':focus')).waitFor({timeout: 5000});
  expect(errors).toEqual([]);
});
