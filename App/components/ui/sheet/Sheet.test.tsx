import {renderInApp} from 'App/components/renderInApp';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {getScreenSize} from 'App/theme/screenSize';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {type PanGesture, State} from 'react-native-gesture-handler';
import {fireGestureHandler, getByGestureTestId} from 'react-native-gesture-handler/jest-utils';
import {CustomSwipeModal} from './CustomSwipeModal';
import {getMaxHeight, Sheet} from './Sheet';

afterEach(() => jest.useRealTimers());

const INSETS = {top: 50, bottom: 20};

test.each([
  ['the space below the status bar if nothing has been measured yet', undefined, 750],
  ['a measured height of 0 is ignored', 0, 750],
  ['the measured height if that is lower than the screen', 300, 300],
  ['a measured height of the whole screen is ignored', 800, 750],
])('maximum height of a sheet: %s', (_name, measured, maxHeight) => {
  expect(getMaxHeight(800, INSETS, measured)).toBe(maxHeight);
});

test.each([
  ['is as high as its content if that fits', 300, false],
  ['fills the screen if its content needs the space', getScreenSize().height, true],
])('a sheet %s, and ignores later layouts', (_name, height, exceedsMax) => {
  const onLayout = jest.fn();
  renderInApp(<Sheet visible onHideModal={jest.fn()} onHidden={jest.fn()} onLayout={onLayout} />);
  const report = (laidOut: number) =>
    fireEvent(screen.getByTestId('sheet'), 'layout', {nativeEvent: {layout: {height: laidOut}}});
  report(height);
  report(100);
  expect(onLayout.mock.calls).toEqual([[exceedsMax, height]]);
  const style = StyleSheet.flatten(screen.getByTestId('sheet').props.style);
  expect(style.height).toBe(exceedsMax ? '100%' : undefined);
});

test('a sheet calls `onClosed` after it has disappeared, so that the sheet underneath can close', async () => {
  const onClosed = jest.fn(() => expect(screen.queryByTestId('sheet')).toBeNull());
  const getElement = (visible: boolean) => (
    <CustomSwipeModal visible={visible} onHideModal={jest.fn()} onClosed={onClosed} />
  );
  const {rerender} = renderInApp(getElement(true));
  await screen.findByTestId('sheet');
  expect(onClosed).not.toHaveBeenCalled();
  rerender(getElement(false));
  await waitFor(() => expect(onClosed).toHaveBeenCalledTimes(1));
});

test('a sheet disappears while the page that contains it is hidden, and reappears with this page', async () => {
  const getElement = (isShown: boolean) => (
    <IsVisibleContext value={isShown}>
      <CustomSwipeModal visible onHideModal={jest.fn()} />
    </IsVisibleContext>
  );
  const {rerender} = renderInApp(getElement(true));
  await screen.findByTestId('sheet');
  rerender(getElement(false));
  await waitFor(() => expect(screen.queryByTestId('sheet')).toBeNull());
  rerender(getElement(true));
  await screen.findByTestId('sheet');
});

test("touching a sheet while it closes doesn't stop it from closing", async () => {
  jest.useFakeTimers();
  const onClosed = jest.fn();
  const onShowModal = jest.fn();
  const getElement = (visible: boolean) => (
    <CustomSwipeModal
      visible={visible}
      onClosed={onClosed}
      onShowModal={onShowModal}
      onHideModal={jest.fn()}
    />
  );
  const {rerender} = renderInApp(getElement(true));
  const sheet = await screen.findByTestId('sheet');
  fireEvent(sheet, 'layout', {nativeEvent: {layout: {height: 400}}});
  await waitFor(() => expect(onShowModal).toHaveBeenCalled());
  rerender(getElement(false));
  await act(() => jest.advanceTimersByTimeAsync(60));
  expect(onClosed).not.toHaveBeenCalled();
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('pull'), [
      {state: State.BEGAN, translationY: 0},
      {state: State.ACTIVE, translationY: 18},
      {translationY: 40},
      {state: State.END, translationY: 40, velocityY: 0},
    ]),
  );
  await waitFor(() => expect(onClosed).toHaveBeenCalled());
});
