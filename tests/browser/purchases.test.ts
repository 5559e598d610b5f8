import {agree, goOn} from './checkoutSteps';
import {openApp, seen} from './openApp';

test('an organiser confirms a request, takes it into her order and buys that alone', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const press = (text: string) =>
    page.getByText(text, {exact: true}).filter({visible: true}).first().tap();

  await press('Выйти из профиля');
  await page.waitForURL('http://localhost/');
  await page.getByTestId('TabProfile').tap();
  await press('Войти');
  await seen(page, 'entity').fill('olga@tavimart.ru');
  await seen(page, 'password').fill('271828');
  await page.keyboard.press('Enter');
  await press('Профиль организатора');

  // Zoya's goods are reserved.
  const request = page.getByText('Зоя Мальцева').filter({visible: true});
  await request.tap();
  await press('Подтвердить заявку');
  await page.getByText('Подтверждена').filter({visible: true}).waitFor();
  await press('Добавить в заказ');
  await page.getByText('В заказе').filter({visible: true}).waitFor();
  await page.goBack();
  await page.getByLabel(/^В заказе 1 заявка на 1\s977/).waitFor();
  await press('Перейти к оформлению заказа');

  await page.getByTestId('cityRow').waitFor();
  await goOn(page);
  await goOn(page);
  await press('Картой');
  await goOn(page);
  // Her own cart is worth more, and so are the bonuses for it.
  await seen(page, 'cost-Итого')
    .getByText(/^1\s977/)
    .waitFor();
  expect(await page.getByTestId('bonusPanel').count()).toBe(0);
  await agree(page);
  await seen(page, 'checkoutButtonBlock').tap();
  await seen(page, 'pinInput').pressSequentially('1234');
  await page.waitForURL(/OrderDone/);
  await seen(page, 'orderDoneScreen')
    .getByText(/1\s977/)
    .waitFor();

  // What is ordered is no longer among the requests.
  await seen(page, 'done').tap();
  await page.getByTestId('ordersList').waitFor();
  await page.goBack();
  await press('Профиль организатора');
  await page.getByText('149 заявок').waitFor();
  expect(errors).toEqual([]);
});
