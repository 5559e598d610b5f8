import {TimeDelay} from 'App/config/TimeDelay';
import {delay} from 'es-toolkit/promise/delay';
import {waitForClosingModals} from './Modal';
import {modalClosers} from './modalClosers';

/** Some windows close only when asked more than once. One that never closes must not keep the page from opening. */
const MOST_QUESTIONS = 20;

/**
 * Closes the sheets and menus over the pages, so that whoever comes from outside the app sees the page that he is led
 * to. It goes from the top, as iPhones close no two at once.
 */
export const closeModals = async (): Promise<void> => {
  for (let asked = 0; modalClosers.size > 0 && asked < MOST_QUESTIONS; asked++) {
    [...modalClosers].at(-1)?.();
    await delay(TimeDelay.delay50);
    await waitForClosingModals();
  }
};
