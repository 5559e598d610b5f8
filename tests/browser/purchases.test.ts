import {agree, goToNextStep} from './checkoutSteps';
import {getVisible, openApp} from './openApp';

test('the organiser of a joint purchase confirms a participant’s items, and orders only these', async () => {
  const {page, errors} = await openApp({address: '/profile/PersonalData'});
  const press = (text: string) =>
    page.getByText(text, {exact: true}).filter({visible: true}).first().tap();

  await press('Выйти из профиля');
  await page.waitForURL('http://localhost/');
  await page.getByTestId('TabProfile').tap();
  await press('Войти');
  await getVisible(page, 'entity').fill('olga@tavimart.ru');
  await getVisible(page, 'password').fill('271828');
  await page.keyboard.press('Enter');
  await press('Профиль организатора');

  // Zoya's items are reserved, so the organiser can confirm her request.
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
  await goToNextStep(page);
  await goToNextStep(page);
  await press('Картой');
  await goToNextStep(page);
  // The total doesn't include the organiser's own cart. There are no bonuses, because the server
  // would calculate them from that cart.
  await getVisible(page, 'cost-Итого')
    .getByText(/^1\s977/)
    .waitFor();
  expect(await page.getByTestId('bonusPanel').count()).toBe(0);
  await agree(page);
  await getVisible(page, 'checkoutButtonBlock').tap();
  await getVisible(page, 'pinInput').pressSequentially('1234');
  await page.waitForURL(/OrderDone/);
  await getVisible(page, 'orderDoneScreen')
    .getByText(/1\s977/)
    .waitFor();

  // The ordered request is no longer in the list.
  await getVisible(page, 'done').tap();
  await page.getByTestId('ordersList').waitFor();
  await page.goBack();
  await press('Профиль организатора');
  await page.getByText('149 заявок').waitFor();
  expect(errors).toEqual([]);
});
