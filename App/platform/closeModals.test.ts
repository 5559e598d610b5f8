import {closeModals} from './closeModals';
import {modalClosers} from './modalClosers';

afterEach(() => jest.useRealTimers());

test('a window that doesn’t close delays the page that a link leads to, and no more', async () => {
  jest.useFakeTimers();
  const stay = jest.fn();
  modalClosers.add(stay);
  const goOn = jest.fn();
  closeModals().then(goOn);
  await jest.advanceTimersByTimeAsync(3000);
  expect(stay).toHaveBeenCalled();
  expect(goOn).toHaveBeenCalled();
});
