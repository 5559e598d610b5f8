import {fillInRefund} from './fillInRefund';
import {getVisible, openApp} from './openApp';

test('a company finds its bank, requests a refund and confirms it with a code', async () => {
  const {page, errors} = await openApp({address: '/profile/RefundForm?counterpartyId=1001833313'});
  const send = getVisible(page, 'sendForm');
  await send.tap();
  await page.getByText('Укажите сумму').waitFor();
  await fillInRefund(page);
  // The row must contain only one switch that the keyboard can reach.
  const saving = page.getByRole('switch', {name: 'Сохранить реквизиты'});
  expect(await saving.count()).toBe(1);
  await saving.press(' ');
  expect(await saving.isChecked()).toBe(false);
  await send.tap();

  const code = getVisible(page, 'pinInput');
  await code.fill('1111');
  await page.getByText('Неверный код').waitFor();
  await code.fill('1234');
  await page.getByText('Понятно').tap();
  expect(errors).toEqual([]);
});
