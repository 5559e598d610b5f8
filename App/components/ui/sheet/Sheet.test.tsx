import {NavBarProvider} from 'App/helpers/hooks/navBar';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import {rootReducer} from 'App/store/rootReducer';
import {getScreenSize} from 'App/theme/screenSize';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {Provider} from 'react-redux';
import {legacy_createStore as createStore} from 'redux';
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
  render(
    <Provider store={createStore(rootReducer)}>
      <NavBarProvider>
        <OrientationProvider>
          <Sheet visible onHideModal={jest.fn()} onHidden={jest.fn()} onLayout={onLayout} />
        </OrientationProvider>
      </NavBarProvider>
    </Provider>,
  );
  const report = (laidOut: number) =>
    fireEvent(screen.getByTestId('sheet'), 'layout', {nativeEvent: {layout: {height: laidOut}}});
  report(height);
  report(100);
  expect(onLayout.mock.calls).toEqual([[exceedsMax, height]]);
  const style = StyleSheet.flatten(screen.getByTestId('sheet').props.style);
  expect(style.height).toBe(exceedsMax ? '100%' : undefined);
});
