import type {Page} from 'playwright-core';
import {fillInRefund} from './fillInRefund';
import {getVisible, openApp} from './openApp';

const holdResponses = (page: Page) =>
  page.evaluate(() => {
    const sampleAnswersHeld = new Promise(resolve => Object.assign(window, {answer: resolve}));
    Object.assign(window, {sampleAnswersHeld});
  });

const releaseResponses = (page: Page) =>
  page.evaluate(() => (window as unknown as {answer: (held: null) => void}).answer(null));

type Sender = {
  what: string;
  address: string;
  /** Steps before the press that sends the request. */
  prepare?: (page: Page) => Promise<unknown>;
  press: (page: Page) => Promise<unknown>;
  /** Tab that contains the page. Default: `TabProfile`. */
  tab?: string;
  /** Set if the page has no tabs, so that the user leaves it with "back". */
  previousPath?: string;
  /** Checks the page after the user has returned. */
  back: (page: Page) => Promise<unknown>;
};

const findPayment = (page: Page) =>
  page
    .getByText(/^Оплатить /)
    .locator('visible=true')
    .first();

const payFirst = (page: Page) => findPayment(page).tap();

const choose = async (page: Page, picker: string, option: string) => {
  await page.getByTestId(`${picker}-inputContainer`).tap();
  await page.getByTestId(`booleanRow-${option}`).tap();
};

/** Without earlier orders, the app doesn't ask whether to add the items to one of them. */
const answers = {getOrderAdditional: {ok: true, status: 200, data: {items: []}}};

/** Opens the checkout from the cart and accepts the notice in between. */
const enterCheckout = async (page: Page) => {
  await page.getByTestId('checkoutButton').getByText('на сумму').tap();
  await page.getByText('Оставить', {exact: true}).locator('visible=true').tap();
  await getVisible(page, 'nextScreenButton').and(page.locator(':enabled')).waitFor();
};

const SENDERS: Sender[] = [
  {
    what: 'the form of the sent claim has closed',
    address: '/profile/ClaimList',
    prepare: async page => {
      await page.getByText('Создать').tap();
      await getVisible(page, /^claimOrderRow-/).tap();
      await page.getByText('Заказов выбрано: 1').tap();
      await getVisible(page, /^claimItemRow-/).tap();
      await page.getByText('Товаров выбрано: 1').tap();
      await choose(page, 'claimItemReasonId', 'Брак');
      await choose(page, 'claimItemSolutionId', 'Заменить товар');
      await page.getByTestId('claimComment').fill('Моток распустился');
      await page.getByTestId('claimUploadButton').tap();
      const chooser = page.waitForEvent('filechooser');
      await page.getByText('Выбрать файл').tap();
      await (await chooser).setFiles('assets/icon.png');
      await page.getByTestId('claimUploadButton-carousel').waitFor();
    },
    press: page => page.getByTestId('nextButton').tap(),
    back: page => getVisible(page, 'claimTestList').waitFor(),
  },
  {
    what: 'the checkout continues to its next step',
    address: '/cart',
    prepare: enterCheckout,
    press: page => getVisible(page, 'nextScreenButton').tap(),
    previousPath: '/cart',
    back: async page => {
      await enterCheckout(page);
      await getVisible(page, 'nextScreenButton').tap();
      await page.getByTestId('userNameInput').waitFor();
    },
  },
  {
    what: 'the refund form asks for the confirmation code',
    address: '/profile/RefundForm?counterpartyId=1001833313',
    prepare: fillInRefund,
    press: page => getVisible(page, 'sendForm').tap(),
    back: page => getVisible(page, 'pinInput').waitFor(),
  },
  {
    what: 'the form of the sent review has closed',
    address: '/profile/UserReviewsAndQuestions',
    prepare: async page => {
      await page.getByTestId('itemsForEvaluation').getByRole('button').first().tap();
      await page.getByTestId('star-4-false').tap();
      await page.getByTestId('reviewInput').fill('Едут быстро, держат двоих');
    },
    press: page => page.getByTestId('Отправить').tap(),
    back: page => page.getByText('Спасибо').first().waitFor(),
  },
  {
    what: 'the page of the deleted wish list has closed',
    address: '/wish/WishList?collectionId=145',
    prepare: page => page.getByLabel('Меню').locator('visible=true').tap(),
    press: page => page.getByText('Удалить только список').tap(),
    tab: 'TabWish',
    back: page => getVisible(page, /^collectionRow-/).waitFor(),
  },
  {
    what: 'they can still pay for their order',
    address: '/profile',
    prepare: page => findPayment(page).waitFor(),
    press: payFirst,
    back: payFirst,
  },
  {
    what: 'they can still cancel their order',
    address: '/profile/OrderHistory',
    prepare: async page => {
      await page.getByText('Заказ принят в обработку').tap();
      await page.getByTestId('modalPicker').tap();
    },
    press: async page => {
      await page.getByText('Отменить заказ').tap();
      await page.getByText('Отменить заказ').waitFor({state: 'detached'});
    },
    previousPath: '/profile/OrderHistory',
    back: async page => {
      await page.getByText('Заказ принят в обработку').tap();
      await page.getByTestId('modalPicker').tap();
      await page.getByText('Отменить заказ').tap();
      await page.getByText('Долго ждать').waitFor();
    },
  },
];

test.each(SENDERS)(
  'if the user leaves a page before a response arrives, nothing opens; when they return, $what',
  async sender => {
    const path = sender.previousPath ?? '/cart';
    const {page, errors} = await openApp({address: sender.address, answers});
    await sender.prepare?.(page);
    await holdResponses(page);
    await sender.press(page);
    await (sender.previousPath ? page.goBack() : getVisible(page, 'TabCart').tap());
    await page.waitForURL(({pathname}) => pathname === path);
    await releaseResponses(page);
    // Wait, because a page or a dialog could still open by mistake.
    await page.waitForTimeout(1500);
    expect(new URL(page.url()).pathname).toBe(path);
    expect(await page.getByRole('dialog').locator('visible=true').count()).toBe(0);
    if (!sender.previousPath) {
      await getVisible(page, sender.tab ?? 'TabProfile').tap();
    }
    await page.waitForTimeout(800);
    await sender.back(page);
    expect(errors).toEqual([]);
  },
);
