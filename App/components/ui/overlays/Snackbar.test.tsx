import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {TAB_BAR_HEIGHT} from 'App/theme/TabBarStyles';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {legacy_createStore as createStore} from 'redux';
import {getBottom, Snackbar} from './Snackbar';

test.each([
  ['a pushed screen', true, 'Reviews', false, false, 34 + 12],
  ['a tab', false, 'Main', true, true, TAB_BAR_HEIGHT + 12],
  ['an item', false, 'ItemView', false, false, TAB_BAR_HEIGHT + 93 + 12],
  ['a full cart', false, 'Cart', true, true, TAB_BAR_HEIGHT + 44 + 73 + 12],
  ['an empty cart', false, 'Cart', false, false, TAB_BAR_HEIGHT + 12],
])('rests above the bars of %s', (_case, isOutsideTabs, route, hasTotal, hasItems, bottom) => {
  expect(getBottom(isOutsideTabs, 34, route, hasTotal, hasItems)).toBe(bottom);
});

test('shows each request for its full time, also one like the last', () => {
  jest.useFakeTimers();
  const store = createStore(rootReducer);
  const show = (data: Parameters<typeof stuffActions.showSnackbar>[0]) =>
    act(() => void store.dispatch(stuffActions.showSnackbar(data)));
  const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
  render(
    <Provider store={store}>
      <Snackbar />
    </Provider>,
  );
  const onPress = jest.fn();
  const request = {message: 'В избранном', buttonTitle: 'В список', buttonParams: {onPress}};
  show(request);
  wait(3000);
  show(request);
  wait(3000);
  fireEvent.press(screen.getByLabelText('В список'));
  expect(onPress).toHaveBeenCalledTimes(1);
  wait(1000);
  expect(screen.queryByText('В избранном')).toBeNull();

  show({message: 'Коротко', params: {duration: 500}});
  wait(500);
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  jest.useRealTimers();
});
