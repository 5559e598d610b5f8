import {renderInApp} from 'App/components/renderInApp';
import {getScreenSize} from 'App/theme/screenSize';
import {fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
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
