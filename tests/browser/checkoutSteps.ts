import type {Page} from 'playwright-core';
import {getVisible} from './openApp';

/**
 * Goes to the next step as slowly as a person, because presses within half a second count as a
 * double press.
 */
export const goToNextStep = async (page: Page) => {
  await getVisible(page, 'nextScreenButton').tap();
  await page.waitForTimeout(600);
  // The buttons of all steps have the same test id. Wait until the pressed one is no longer busy.
  // Otherwise the next tap would wait for it instead of the next step's button.
  const busy = page.locator('[aria-busy="true"]');
  await getVisible(page, 'nextScreenButton').and(busy).waitFor({state: 'hidden'});
};

/** Accepts the terms, which are required to order. */
export const agree = async (page: Page) => {
  for (const consent of ['Принимаю', 'Ознакомлен']) {
    await page.getByRole('checkbox', {name: consent}).press(' ');
  }
};

/** Goes from the first step to the button that places the order. */
export const fillInOrder = async (page: Page, payment: string) => {
  await goToNextStep(page);
  await goToNextStep(page);
  await page.getByText(payment, {exact: true}).tap();
  await goToNextStep(page);
  await agree(page);
};
