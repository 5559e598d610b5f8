import {renderInApp} from 'App/components/renderInApp';
import {getScreenSize} from 'App/theme/screenSize';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {CustomSwipeModal} from './CustomSwipeModal';
import {getMaxHeight, Sheet} from './Sheet';

const INSETS = {top: 50, bottom: 20};

test.each([
  [undefined, 750],
  [0, 750],
  [300, 300],
  [800, 750],
])('measured %s high, a sheet may take %d of 800', (measured, height) => {
  expect(getMaxHeight(800, INSETS, measured)).toBe(height);
});

test.each([
  ['fits', 300, false],
  ['fills its room', getScreenSize().height, true],
])('content that %s decides the height once', (_name, height, exceedsMax) => {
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

test('a sheet that lies below can be closed once the upper one has gone', async () => {
  const onGone = jest.fn(() => expect(screen.queryByTestId('sheet')).toBeNull());
  const draw = (visible: boolean) => (
    <CustomSwipeModal visible={visible} onHideModal={jest.fn()} onGone={onGone} />
  );
  const {rerender} = renderInApp(draw(true));
  await screen.findByTestId('sheet');
  expect(onGone).not.toHaveBeenCalled();
  rerender(draw(false));
  await waitFor(() => expect(onGone).toHaveBeenCalledTimes(1));
});
