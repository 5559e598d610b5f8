import {closeModals} from './closeModals';
import {modalClosers} from './modalClosers';

afterEach(() => jest.useRealTimers());

test('a modal that never closes only delays the page that a link opens', async () => {
  jest.useFakeTimers();
  const stay = jest.fn();
  modalClosers.add(stay);
  const goOn = jest.fn();
  closeModals().then(goOn);
  await jest.advanceTimersByTimeAsync(3000);
  expect(stay).toHaveBeenCalled();
  expect(goOn).toHaveBeenCalled();
});
