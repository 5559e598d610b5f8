import {TimeDelay} from 'App/config/TimeDelay';
import {delay} from 'es-toolkit/promise/delay';
import {waitForClosingModals} from './Modal';
import {modalClosers} from './modalClosers';

/**
 * Maximum number of attempts. Some modals only close after several, and one that never closes must
 * not block the new page.
 */
const MAX_ATTEMPTS = 20;

/**
 * Call this before a link from outside the app or a shortcut opens a page. Sheets and menus would
 * cover the page, so this closes them, except those with `staysOpenOnLink`. Starts with the topmost
 * one, because iOS can't close two at once.
 */
export const closeModals = async (): Promise<void> => {
  for (let attempt = 0; modalClosers.size > 0 && attempt < MAX_ATTEMPTS; attempt++) {
    [...modalClosers].at(-1)?.();
    await delay(TimeDelay.delay50);
    await waitForClosingModals();
  }
};
