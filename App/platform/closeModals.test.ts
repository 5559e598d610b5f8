import {closeModals} from './closeModals';
import {modalClosers} from './modalClosers';

afterEach(() => jest.useRealTimers());

test('if a modal refuses to close, the page that a link opens appears anyway after a while', async () => {
  jest.useFakeTimers();
  const refuseToClose = jest.fn();
  modalClosers.add(refuseToClose);
  const openPage = jest.fn();
  closeModals().then(openPage);
  await jest.advanceTimersByTimeAsync(3000);
  expect(refuseToClose).toHaveBeenCalled();
  expect(openPage).toHaveBeenCalled();
});
