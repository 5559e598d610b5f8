import type {Page} from 'playwright-core';
import {getVisible} from './openApp';

/** On to the next step, as slowly as a person: what follows within half a second counts as a double press. */
export const goToNextStep = async (page: Page) => {
  await getVisible(page, 'nextScreenButton').tap();
  await page.waitForTimeout(600);
  // A tap on the next step would find this button while it is busy, and wait for it even after its page has gone.
  const busy = page.locator('[aria-busy="true"]');
  await getVisible(page, 'nextScreenButton').and(busy).waitFor({state: 'hidden'});
};

/** Without it nothing is ordered. */
export const agree = async (page: Page) => {
  for (const consent of ['Принимаю', 'Ознакомлен']) {
    await page.getByRole('checkbox', {name: consent}).press(' ');
  }
};

/** From the first step to the button that orders. */
export const fillInOrder = async (page: Page, payment: string) => {
  await goToNextStep(page);
  await goToNextStep(page);
  await page.getByText(payment, {exact: true}).tap();
  await goToNextStep(page);
  await agree(page);
};
