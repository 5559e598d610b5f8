import {closeWindows} from './closeWindows';
import {openWindows} from './openWindows';

afterEach(() => jest.useRealTimers());

test('a window that doesn’t close delays the page that a link leads to, and no more', async () => {
  jest.useFakeTimers();
  const stay = jest.fn();
  openWindows.add(stay);
  const goOn = jest.fn();
  closeWindows().then(goOn);
  await jest.advanceTimersByTimeAsync(3000);
  expect(stay).toHaveBeenCalled();
  expect(goOn).toHaveBeenCalled();
});
