import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {legacy_createStore as createStore} from 'redux';
import {Snackbar} from './Snackbar';

const Bar = ({height}: {height: number}) => {
  useBottomBar(height);
  return null;
};

test.each([
  ['no bar', [], 12],
  ['the tabs', [48], 60],
  ["the tabs and the screen's own bar", [48, 93], 153],
])('rests above %s', (_case, heights, bottom) => {
  const store = createStore(rootReducer);
  store.dispatch(stuffActions.showSnackbar({message: 'В избранном'}));
  render(
    <Provider store={store}>
      {heights.map(height => (
        <Bar key={height} height={height} />
      ))}
      <Snackbar />
    </Provider>,
  );
  expect(screen.getByTestId('snackbarPlace')).toHaveStyle({bottom});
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
