import {closeModals} from './closeModals';
import {modalClosers} from './modalClosers';

afterEach(() => jest.useRealTimers());

test('a modal that never closes delays the page that a link opens, but doesn’t block it', async () => {
  jest.useFakeTimers();
  const refuseToClose = jest.fn();
  modalClosers.add(refuseToClose);
  const openPage = jest.fn();
  closeModals().then(openPage);
  await jest.advanceTimersByTimeAsync(3000);
  expect(refuseToClose).toHaveBeenCalled();
  expect(openPage).toHaveBeenCalled();
});
