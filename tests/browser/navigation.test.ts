import {openApp} from './openApp';

test('each tab keeps its open page, and the URL and the page title change with the tab', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const findText = (text: string) => page.getByText(text, {exact: true}).filter({visible: true});
  await findText('Личные данные').waitFor();

  for (const [tab, path, name] of [
    ['TabSearch', '/catalog', 'Каталог'],
    ['TabCart', '/cart', 'Корзина'],
    ['TabWish', '/wish', 'Избранное'],
    ['TabCatalog', '/', 'Главная'],
  ] as const) {
    await page.getByTestId(tab).tap();
    await page.waitForURL(`http://localhost${path}`);
    await page.waitForFunction(title => document.title === title, `${name} – Tavimart`);
  }

  await page.getByTestId('TabProfile').tap();
  await findText('Личные данные').waitFor();
  expect(page.url()).toContain('/profile/PersonalData');

  await page.reload();
  await findText('Личные данные').waitFor();
  await page.getByLabel('Вернуться назад').filter({visible: true}).tap();
  await page.waitForURL('http://localhost/profile');
  await page.getByTestId('TabCart').tap();
  await page.waitForURL('http://localhost/cart');
  await page.goBack();
  await page.waitForURL('http://localhost/profile');
  expect(errors).toEqual([]);
});

test('after a link in the empty cart has opened the search page, pressing the catalogue tab shows the catalogue', async () => {
  const {page, errors} = await openApp({address: '/cart'});
  await page.getByLabel('Удалить', {exact: true}).first().tap();
  await page.getByRole('button', {name: 'Удалить', exact: true}).last().tap();
  await page.getByText('поиском').tap();
  await page.waitForURL('http://localhost/catalog/SearchContent');
  await page.getByTestId('TabSearch').tap();
  await page.waitForURL('http://localhost/catalog');
  expect(errors).toEqual([]);
});

test("the browser's back and forward buttons lead to the previous and the next page, even after a reload", async () => {
  const {page, errors} = await openApp();
  const sales = page.getByText('Хиты продаж', {exact: true}).filter({visible: true});
  await sales.waitFor();
  for (const isReloaded of [false, true]) {
    // Look only in the header, because the search page may still be displayed underneath, and has a
    // field with the same name.
    await page.getByTestId('cityHeader').getByText('Найти в Тавимарт').tap();
    await page.waitForURL('**/catalog/SearchContent?*');
    if (isReloaded) {
      await page.reload();
      await page.getByTestId('searchTextField').filter({visible: true}).waitFor();
    }
    await page.goBack();
    await sales.waitFor();
  }

  const tabs = [
    ['TabCart', '/cart'],
    ['TabCatalog', '/'],
    ['TabCart', '/cart'],
  ] as const;
  for (const [tab, path] of tabs) {
    await page.getByTestId(tab).tap();
    await page.waitForURL(`http://localhost${path}`);
  }
  await page.reload();
  await page.getByTestId('TabCart').waitFor();
  for (const path of ['/', '/cart', '/']) {
    await page.goBack();
    await page.waitForURL(`http://localhost${path}`);
  }
  await sales.waitFor();
  await page.goForward();
  await page.getByRole('tab', {name: 'Корзина', selected: true}).waitFor();
  expect(page.url()).toBe('http://localhost/cart');
  expect(errors).toEqual([]);
});

test('the user can repeatedly go back from the search results to the search page and forward again', async () => {
  const {page, errors} = await openApp();
  await page.getByText('Найти в Тавимарт').filter({visible: true}).tap();
  const field = page.getByRole('textbox', {name: 'Найти в Тавимарт'});
  await field.fill('кружка');
  await field.press('Enter');
  await page.waitForURL(/SearchItemList/);
  for (const _ of [1, 2]) {
    await page.goBack();
    await page.waitForURL(/SearchContent/);
    await page.waitForTimeout(1000);
    await page.goForward();
    await page.waitForURL(/SearchItemList/);
  }
  await page.goBack();
  await page.waitForURL(/SearchContent/);
  await page.goBack();
  await page.waitForURL('http://localhost/');
  expect(errors).toEqual([]);
});

test("a link can't open another website inside the app", async () => {
  const foreign = JSON.stringify({method: 'GET', url: 'http://localhost/favicon.ico'});
  const {page, errors} = await openApp({
    address: `/ContentScreens?screen="Info"&params=${encodeURIComponent(foreign)}`,
  });
  await page.getByText('Хиты продаж', {exact: true}).filter({visible: true}).waitFor();
  expect(page.url()).toBe('http://localhost/');
  expect(await page.locator('iframe').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('"back" first closes a sheet or a dialog, even on the first page', async () => {
  const {page, errors} = await openApp();
  const heart = page.getByTestId('wishButton').filter({visible: true}).nth(1);
  const sheet = page.getByTestId('sheet');
  const openSheet = async () => {
    await heart.tap();
    await page.getByText('Добавить в список').tap();
    await sheet.waitFor();
  };
  await openSheet();
  await page.goBack();
  await sheet.waitFor({state: 'detached'});
  await page.evaluate(() =>
    document.body.appendChild(document.createElement('dialog')).showModal(),
  );
  await page.waitForFunction(() => history.state.isSecondEntry);
  await page.goBack();
  await page.locator('dialog[open]').waitFor({state: 'detached'});

  // A sheet that was closed without "back" leaves no entry in the history.
  await heart.tap();
  await openSheet();
  await page.getByTestId('sheetBackdrop').tap({position: {x: 100, y: 100}});
  await sheet.waitFor({state: 'detached'});
  await page.getByTestId('TabCart').tap();
  await page.waitForURL('http://localhost/cart');
  await page.getByRole('button', {name: 'Подробнее'}).tap();
  await page.getByRole('button', {name: 'Скрыть', exact: true}).waitFor();
  await page.waitForFunction(() => history.state.isSecondEntry);
  // Simulates a browser that skips the page's own history entry.
  await page.evaluate(() => history.go(-2));
  await page.getByRole('button', {name: 'Подробнее'}).waitFor();
  await page.waitForURL('http://localhost/cart');
  await page.goBack();
  await page.waitForURL('http://localhost/');
  expect(errors).toEqual([]);
  await page.goBack();
  await page.waitForURL('about:blank');
});

test('"back" clears the selected category before it leaves the search results', async () => {
  const {page, errors} = await openApp({address: '/catalog/SearchItemList?q=набор'});
  const all = page.url();
  await page.getByRole('button', {name: 'Инструменты'}).tap();
  await page.waitForURL(/selectedFilters=/);
  await page.waitForFunction(() => history.state.isSecondEntry);
  await page.reload();
  await page.getByText('в категории «Инструменты»').waitFor();
  await page.keyboard.press('Shift'); // the app adds history entries only after a first press
  await page.waitForFunction(() => history.state.isSecondEntry);
  await page.goBack();
  await page.getByRole('button', {name: 'Инструменты'}).waitFor();
  await page.waitForURL(all);
  await page.waitForFunction(() => !history.state.isSecondEntry);
  await page.goBack();
  await page.waitForURL('about:blank');
  expect(errors).toEqual([]);
});

test.each([
  {
    what: 'the page for cancelling an invoice still refers to the invoice, not to its order',
    address: '/profile/OrderHistory',
    presses: [/№ 283385086/, /№ 385086-2/, 'Отменить счёт'],
    heading: /^Хотите .+ счёт\?$/,
  },
  {
    what: 'the page of a delivery method still has that method as its title',
    address: '/StepsOrder/OrderSteps',
    presses: ['Показать ещё способы', 'Получение из машины'],
    heading: 'Получение из машины',
  },
  {
    what: 'the page of reviews and questions still shows the tab that was open',
    address: '/profile/UserReviewsAndQuestions',
    presses: [/^Вопросы/],
    tab: /^Вопросы/,
  },
])('after a reload, $what', async ({address, presses, heading, tab}) => {
  const {page, errors} = await openApp({address});
  for (const press of presses) {
    await page.getByText(press, {exact: true}).filter({visible: true}).last().tap();
  }
  const mark = tab
    ? page.getByRole('tab', {name: tab, selected: true})
    : page.getByRole('heading', {name: heading});
  await mark.waitFor();
  await page.reload();
  await mark.waitFor();
  expect(errors).toEqual([]);
});

test('after a reload, the back arrow returns to the previous page', async () => {
  const {page, errors} = await openApp({address: '/catalog'});
  await page.getByText('Игрушки', {exact: true}).filter({visible: true}).tap();
  await page.waitForURL(/categoryId=687&/);
  await page.getByText('Мягкие игрушки').filter({visible: true}).first().tap();
  await page.waitForURL(/categoryId=6871&/);
  await page.reload();
  for (const address of [/categoryId=687&/, /catalog$/]) {
    await page.getByTestId('headerBack').filter({visible: true}).tap();
    await page.waitForURL(address);
    // The next page would ignore a press that comes sooner, like the second half of a double press.
    await page.waitForTimeout(600);
  }
  expect(errors).toEqual([]);
});

test('closing stories with Escape returns the focus to the button that opened them', async () => {
  const {page, errors} = await openApp();
  await page.getByRole('button', {name: 'Кухня мечты'}).focus();
  await page.keyboard.press('Enter');
  await page.getByRole('button', {name: 'Закрыть'}).waitFor();
  // The page underneath is still visible, but can't have the focus.
  await page.waitForFunction(() => document.activeElement === document.body);
  await page.keyboard.press('Tab');
  await page.waitForFunction(() => !document.activeElement?.closest('[aria-hidden="true"]'));
  await page.keyboard.press('Escape');
  await page.waitForURL('http://localhost/');
  await page.waitForFunction(() => document.activeElement?.ariaLabel === 'Кухня мечты');
  expect(errors).toEqual([]);
});

test('a list reacts to a press right after the user has returned to it', async () => {
  const {page, errors} = await openApp({address: '/home/Category?categoryId=687'});
  const cards = page.getByLabel(/^Товар /).filter({visible: true});
  const arrow = page.getByTestId('headerBack').filter({visible: true});
  await cards.nth(1).waitFor();
  const next = await cards.nth(1).elementHandle();
  await cards.first().tap();
  await page.waitForURL(/ItemView/);
  const first = new URL(page.url()).searchParams.get('itemId');
  // Returns to the list and presses the next item less than a tenth of a second later.
  await arrow.evaluate((back, card) => {
    const press = (control: typeof card) => {
      (control as HTMLElement).focus();
      control?.dispatchEvent(new MouseEvent('click', {bubbles: true}));
    };
    press(back);
    setTimeout(press, 90, card);
  }, next);
  await page.waitForURL(
    ({pathname, searchParams}) =>
      pathname.endsWith('ItemView') && searchParams.get('itemId') !== first,
  );
  await arrow.tap();
  await page.waitForURL(/Category/);
  await cards.first().tap();
  await page.waitForURL(/ItemView/);
  expect(errors).toEqual([]);
});

test("buttons of a tab can't get the focus while another tab is open", async () => {
  const {page, errors} = await openApp();
  const city = page.getByTestId('mainCityHeader');
  const takesFocus = () =>
    city.evaluate(button => {
      button.focus();
      return document.activeElement === button;
    });
  await city.waitFor();
  for (const [tab, isInSight] of [
    ['TabCart', false],
    ['TabCatalog', true],
  ] as const) {
    await page.getByTestId(tab).tap();
    await page
      .getByTestId(tab)
      .and(page.getByRole('tab', {selected: true}))
      .waitFor();
    expect(await takesFocus()).toBe(isInSight);
  }
  expect(errors).toEqual([]);
});
