import {render} from '@testing-library/react-native';
import {Modal, waitForClosingModals} from './Modal';

afterEach(() => jest.useRealTimers());

test('if a modal is closing, a photo picker opens only after iOS has removed the modal completely', async () => {
  jest.useFakeTimers();
  const openPicker = jest.fn();
  const {unmount} = render(<Modal isLeaving onRequestClose={jest.fn()} />);
  waitForClosingModals().then(openPicker);
  await jest.advanceTimersByTimeAsync(40);
  unmount();
  await jest.advanceTimersByTimeAsync(40);
  expect(openPicker).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(40);
  expect(openPicker).toHaveBeenCalledTimes(1);
});
