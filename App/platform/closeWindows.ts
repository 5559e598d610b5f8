import {TimeDelay} from 'App/config/TimeDelay';
import {delay} from 'es-toolkit/promise/delay';
import {windowsGone} from './Modal';
import {openWindows} from './openWindows';

/**
 * Closes the sheets and menus over the pages, so that whoever comes from outside the app sees the page that he is led
 * to. It goes from the top, as iPhones close no two at once.
 */
export const closeWindows = async (): Promise<void> => {
  while (openWindows.size > 0) {
    [...openWindows].at(-1)?.();
    await delay(TimeDelay.delay50);
    await windowsGone();
  }
};
