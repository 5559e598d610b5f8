import type {Page} from 'playwright-core';
import {getVisible} from './openApp';

export const fillInRefund = async (page: Page) => {
  await page.getByLabel('Сумма, ₽').fill('1000');
  await page.getByLabel('ИНН', {exact: true}).fill('7700000045');
  await getVisible(page, 'input-bik-inputContainer').tap();
  await page.getByPlaceholder('Поиск').fill('Пример');
  await getVisible(page, 'legalEntity-0').tap();
  await page.getByLabel('Расчётный счёт').fill('40702810000000000001');
};
