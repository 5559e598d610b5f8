import {renderInApp} from 'App/components/renderInApp';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {type PanGesture, State} from 'react-native-gesture-handler';
import {fireGestureHandler, getByGestureTestId} from 'react-native-gesture-handler/jest-utils';
import {legacy_createStore as createStore} from 'redux';
import {Snackbar} from './Snackbar';

const Bar = ({height}: {height: number}) => {
  useBottomBar(height);
  return null;
};

test.each([
  ['the bottom edge of a screen without bars', [], 12],
  ['the tab bar', [48], 60],
  ["the tab bar and the screen's own bar", [48, 93], 153],
])('the snackbar appears above %s', (_case, heights, bottom) => {
  const store = createStore(rootReducer);
  store.dispatch(stuffActions.showSnackbar({message: 'В избранном'}));
  renderInApp(
    <>
      {heights.map(height => (
        <Bar key={height} height={height} />
      ))}
      <Snackbar />
    </>,
    {store},
  );
  expect(screen.getByTestId('snackbarPlace')).toHaveStyle({bottom});
});

test('the snackbar shows each message for its full time, even if it is the same as the previous one', () => {
  jest.useFakeTimers();
  const store = createStore(rootReducer);
  const show = (data: Parameters<typeof stuffActions.showSnackbar>[0]) =>
    act(() => void store.dispatch(stuffActions.showSnackbar(data)));
  const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
  renderInApp(<Snackbar />, {store});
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

test.each([
  {name: 'a long swipe hides the snackbar', translationX: 600, velocityX: 0, isHidden: true},
  {
    name: 'a short, fast swipe hides the snackbar',
    translationX: 20,
    velocityX: 900,
    isHidden: true,
  },
  {name: 'a short, slow swipe keeps the snackbar', translationX: 20, velocityX: 0, isHidden: false},
])('$name', ({translationX, velocityX, isHidden}) => {
  jest.useFakeTimers();
  const store = createStore(rootReducer);
  store.dispatch(stuffActions.showSnackbar({message: 'В избранном'}));
  renderInApp(<Snackbar />, {store});
  const swipe = {translationX, translationY: 0, velocityX, velocityY: 0};
  act(() => {
    fireGestureHandler<PanGesture>(getByGestureTestId('snackbarSwipe'), [
      {state: State.BEGAN, translationX: 0, translationY: 0},
      {state: State.ACTIVE, translationX: 0, translationY: 0},
      swipe,
      {state: State.END, ...swipe},
    ]);
    jest.advanceTimersByTime(100);
  });
  expect(!store.getState().stuff.snackbarData).toBe(isHidden);
  act(() => void jest.advanceTimersByTime(4000));
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  jest.useRealTimers();
});
