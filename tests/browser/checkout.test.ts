import type {Page} from 'playwright-core';
import {agree, fillInOrder, goToNextStep} from './checkoutSteps';
import {getVisible, openApp, scrollTo} from './openApp';

/** Without earlier orders, the app doesn't ask whether to add the items to one of them. */
const answers = {getOrderAdditional: {ok: true, status: 200, data: {items: []}}};

/** Opens the checkout from the cart and accepts the notice in between. */
const enterCheckout = async (page: Page) => {
  const button = page.getByTestId('checkoutButton');
  await button.getByText('на сумму').waitFor();
  await button.tap();
  const keep = page.getByText('Оставить', {exact: true}).locator('visible=true');
  await keep.tap();
  await page.getByTestId('cityRow').waitFor();
};

test('the checkout starts with the user’s last pickup point, and keeps a changed delivery day and recipient', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  // Screen readers must announce the last choice as selected.
  const choice = {name: 'Адрес: Екатеринбург, ул. Складская, 12', pressed: true};
  await page.getByRole('button', choice).waitFor();

  // The Tab key stops at the button that contains the photos, not at the photos.
  const photos = getVisible(page, 'shipmentPhotoCarousel');
  await photos.waitFor();
  expect(await photos.locator('[tabindex="0"]').count()).toBe(0);

  // The selected day keeps its position when the page around it changes.
  const day = page.getByTestId(/^shipmentDate-1/).first();
  const before = await day.boundingBox();
  await day.tap();
  await page.getByTestId('shipmentDate-1-true').waitFor();
  expect((await day.boundingBox())?.y).toBe(before?.y);

  await goToNextStep(page);
  const name = page.getByTestId('userNameInput');
  await name.fill('');
  await goToNextStep(page);
  await page.waitForFunction(
    () => document.activeElement?.getAttribute('data-testid') === 'userNameInput',
  );
  await page.keyboard.type('Соколова  Анна');
  await page.getByTestId('progressBar0').locator('visible=true').tap();

  await page.getByTestId('shipmentDate-1-true').waitFor();
  await goToNextStep(page);
  await name.waitFor();
  expect(await name.inputValue()).toBe('Соколова Анна');

  // After a reload, the checkout starts at the first step. "Back" returns to the cart at once.
  await page.reload();
  await page.getByTestId('cityRow').waitFor();
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(errors).toEqual([]);
});

test('repeated presses on the "next" button of the checkout skip no step', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  const next = await page.getByTestId('nextScreenButton').boundingBox();
  const position = {clientX: (next?.x ?? 0) + 50, clientY: (next?.y ?? 0) + 20};
  await page.evaluate(position => {
    let seenAt = Number.POSITIVE_INFINITY;
    const timer = setInterval(() => {
      if (document.querySelector('[data-testid="userNameInput"]')) {
        seenAt = Math.min(seenAt, Date.now());
      }
      // Keep pressing until a person would have noticed the new page.
      if (Date.now() - seenAt > 200) {
        clearInterval(timer);
        return;
      }
      const press = new MouseEvent('click', {
        ...position,
        bubbles: true,
        cancelable: true,
        detail: 1,
      });
      document.elementFromPoint(position.clientX, position.clientY)?.dispatchEvent(press);
    }, 50);
  }, position);
  await page.getByTestId('userNameInput').waitFor();
  await page.waitForTimeout(1500);
  expect(await page.getByTestId('userNameInput').isVisible()).toBe(true);
  expect(errors).toEqual([]);
});

test('the second step of the checkout opens even if no more JavaScript loads after the first step', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  await getVisible(page, 'nextScreenButton').tap({trial: true});
  await page.route('**/*.js', () => {});
  await getVisible(page, 'nextScreenButton').tap();
  await getVisible(page, 'userNameInput').waitFor();
  expect(errors).toEqual([]);
});

test("a user confirms their order with a code and can't place it twice", async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  // The headers of the steps are the same, so screen readers need different page titles.
  const titles: string[] = [];
  const noteTitle = async () => titles.push((await page.title()).replace(' – Tavimart', ''));
  await enterCheckout(page);
  await noteTitle();
  await goToNextStep(page);
  await noteTitle();
  await getVisible(page, 'userPhoneInput').fill('+79120000001');
  await goToNextStep(page);
  await page.getByText('Наличными', {exact: true}).tap();
  await goToNextStep(page);

  const order = getVisible(page, 'checkoutButtonBlock');
  await order.getByText('Подтвердить заказ').tap();
  await page.getByText('Отметьте обязательные согласия').waitFor();
  await agree(page);
  // The button that closes the sheet covers the order button. A double press must not place the
  // order.
  await getVisible(page, 'bonusQty').tap();
  await page.getByRole('button', {name: 'Понятно'}).dblclick();
  await page.waitForTimeout(600);
  await order.tap();
  await getVisible(page, 'pinInput').pressSequentially('4321');
  await page.getByText('Неверный код.').waitFor();
  await noteTitle();
  expect(titles).toEqual([
    'Оформление заказа: Доставка',
    'Оформление заказа: Данные',
    'Подтверждение заказа',
  ]);
  await page.goBack();
  await order.tap();
  await getVisible(page, 'pinInput').pressSequentially('1234');
  await page.waitForURL(/OrderDone/);
  await page.goBack();
  await page.getByTestId('TabCart').tap();
  await page.getByText('Товары не выбраны').waitFor();
  expect(errors).toEqual([]);
});

test('a user who requests an SMS code instead of a call can type the code at once', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  await goToNextStep(page);
  await getVisible(page, 'userPhoneInput').fill('+79120000003');
  await goToNextStep(page);
  await page.getByText('Наличными', {exact: true}).tap();
  await goToNextStep(page);
  await agree(page);
  await getVisible(page, 'checkoutButtonBlock').tap();
  await page.getByText('Отправить код по СМС').tap();
  await page.getByText('Введите код из СМС').waitFor();
  await page.keyboard.type('1234');
  await page.waitForURL(/OrderDone/);
  expect(errors).toEqual([]);
});

test('if the user reloads the app during a bank payment, it asks whether to pay; "Отменить" opens the order list', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  await fillInOrder(page, 'Онлайн картой');
  const bank = page.waitForEvent('popup');
  await getVisible(page, 'checkoutButtonBlock').tap();
  await (await bank).getByText('Отказаться').waitFor();
  await page.reload();
  await page.getByText(/^Оплатить заказ №\s\d+\?$/).waitFor();
  await page.getByRole('button', {name: 'Отменить'}).tap();
  await page.waitForURL('http://localhost/profile/OrderHistory');
  // "Back" must skip the checkout, which is still in the browser's history.
  await page.goBack();
  await page.waitForURL('http://localhost/cart');
  expect(errors).toEqual([]);
});

test('ordering two of many items removes only these two from the cart', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  const row = (name: string) => page.getByTestId(/^itemRowBlock-/).filter({hasText: name});
  await page.getByTestId('checkoutButton').getByText('на сумму').waitFor();
  await page.getByTestId('selectAll').tap();
  for (const name of ['Кружка «Утро»', 'Компас']) {
    await scrollTo(page, row(name));
    await row(name).getByTestId('cartItemCheckmark-false').tap();
  }
  await page.getByTestId('checkoutButton').getByText('2 товара на сумму').tap();
  await page.getByTestId('cityRow').waitFor();
  await fillInOrder(page, 'Наличными');
  await page.getByTestId('checkoutButtonBlock').locator('visible=true').tap();
  await page.waitForURL(/OrderDone/);
  await page.goBack();
  await page.getByTestId('TabCart').tap();
  await page.getByTestId('cartSubtitle').filter({hasText: '22 товара'}).waitFor();
  await row('Замиокулькас').waitFor();
  expect(await row('Кружка «Утро»').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('a new order is visible at the top of the list, and "forward" never returns to its checkout', async () => {
  const {page, errors} = await openApp({address: '/profile/OrderHistory', answers});
  const list = page.getByTestId('ordersList');
  await list.getByText('№ 283385186').waitFor();
  await list.evaluate(shown => shown.scrollBy(0, shown.scrollHeight));
  await page.getByTestId('TabCart').tap();
  await enterCheckout(page);
  await fillInOrder(page, 'Наличными');
  await getVisible(page, 'checkoutButtonBlock').tap();
  await page.waitForURL(/OrderDone/);
  const number = new URL(page.url()).searchParams.get('orderId');
  await getVisible(page, 'done').tap();
  await list.getByText(`№ ${number}`).waitFor();
  expect(await list.evaluate(shown => shown.scrollTop)).toBe(0);
  await page.goForward();
  expect(new URL(page.url()).pathname).toBe('/profile/OrderHistory');
  expect(errors).toEqual([]);
});

test('if the user goes back before the thank-you page appears, "forward" never returns to the checkout', async () => {
  const {page, errors} = await openApp({address: '/cart', answers});
  await enterCheckout(page);
  await fillInOrder(page, 'Наличными');
  await page.evaluate(() => {
    const push = history.pushState.bind(history);
    history.pushState = (...entry) => {
      push(...entry);
      if (/OrderDone/.test(location.href)) {
        history.back();
      }
    };
  });
  await getVisible(page, 'checkoutButtonBlock').tap();
  await page.waitForURL(/cart/);
  await page.waitForFunction(() => !history.state.isSecondEntry);
  await page.goForward();
  expect(new URL(page.url()).pathname).toBe('/cart');
  await getVisible(page, 'TabCart').waitFor();
  expect(errors).toEqual([]);
});

test('if the user leaves the checkout and the response to their order is lost, they still learn that they can pay', async () => {
  const {page, errors} = await openApp({
    address: '/cart',
    answers: {
      ...answers,
      // The server may omit unpaid orders from this list, so the app must find the order in the
      // profile.
      getOrderWithSelectedItem: {ok: true, status: 200, data: {items: []}},
    },
    prepare: opened => opened.addInitScript({content: "window.lostAnswers = ['createOrder']"}),
  });
  await enterCheckout(page);
  await fillInOrder(page, 'Онлайн картой');
  const order = page.getByTestId('checkoutButtonBlock').locator('visible=true');
  await order.tap();
  await order.getByText('Проверяем заказ').waitFor();
  await page.goBack();
  await page.getByText('Осталось только оплатить').waitFor();
  await page.getByRole('button', {name: 'Оплатить'}).tap();
  await page.waitForURL(/InstantPaymentGateway/);
  await page.getByRole('button', {name: 'Отменить'}).tap();
  await page.getByText('Мы ещё не знаем, прошла ли оплата').waitFor();
  expect(errors).toEqual([]);
});
