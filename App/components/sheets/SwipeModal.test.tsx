/*
 * Opens sheets through the real root reducer and checks how presses and later actions change them.
 * `open` dispatches a request, renders `SwipeModal` on that store and returns the store with
 * `isOpen`, so tests can compare the screen with the state. The store has no middleware, so only
 * reducers respond to actions.
 */
import {renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {legacy_createStore as createStore} from 'redux';
import {SwipeModal} from './SwipeModal';
import {SHEETS} from './sheets';

// The sheet and its contents are loaded on demand. Loading them beforehand lets the tests query
// the screen right after rendering, without waiting.
beforeAll(() =>
  Promise.all([Sheet.load(), SHEETS.Text.Content.load(), SHEETS.Picker.Content.load()]),
);

const open = (request: ReturnType<typeof stuffActions.showSwipeModal>) => {
  const store = createStore(rootReducer);
  store.dispatch(request);
  renderInApp(<SwipeModal />, {store});
  return {...store, isOpen: () => store.getState().stuff.swipeModal.visible};
};

// The menu has to close before it runs the action. In the opposite order, hiding would also close
// the sheet that the action has just opened.
test('while a menu is open, the label of an action can change, and pressing this action can open another sheet', () => {
  // `dispatch` is declared further down, which works because the mock runs only after the press.
  const toggleWish = jest.fn(() => {
    dispatch(stuffActions.showSwipeModal('Text', {text: 'Готово'}));
  });
  const {dispatch, isOpen} = open(
    stuffActions.showSwipeModal('Picker', {
      pickerData: {
        type: 'arrivalItem',
        actions: {
          toggleWish,
          showAnalogues: undefined,
          toggleWaiting: undefined,
          toggleComparison: undefined,
        },
      },
    }),
  );
  screen.getByText('Выберите действие');
  act(() => {
    // Only `inWish` is sent, yet `toggleWish` must still work afterwards, so the update has to
    // merge into `pickerData` and not replace it.
    dispatch(stuffActions.updateParamsSwipeModal({pickerData: {inWish: true}}));
  });
  fireEvent.press(screen.getByText('Убрать из избранного'));
  expect(toggleWish).toHaveBeenCalledTimes(1);
  expect(isOpen()).toBe(true);
  screen.getByText('Готово');
});

// The flag is true in the initial state, so the menu starts out hidden. «Сравнить» then appears
// although its handler is undefined: having the key in `actions` is enough.
test('a menu with `fetchingPath` appears once the flag at this path of the state is false', () => {
  const {dispatch} = open(
    stuffActions.showSwipeModal('Picker', {
      fetchingPath: 'stuff.isConnected',
      pickerData: {
        type: 'list',
        actions: {showAnalogues: undefined, toggleComparison: undefined},
      },
    }),
  );
  expect(screen.queryByText('Сравнить')).toBeNull();
  act(() => {
    dispatch(stuffActions.saveConnectionStatus(false));
  });
  screen.getByText('Сравнить');
});

test.each([
  ['the close button closes the sheet', 'headerRightButton', false, 0],
  ['a press outside closes the sheet', 'sheetBackdrop', false, 0],
  ['the left button calls `onPressLeft` and keeps the sheet open', 'headerLeftButton', true, 1],
])('%s', (_name, button, isOpenAfterwards, leftPresses) => {
  // Called in all three cases, even when the sheet stays open: the left button runs `onPressHide`
  // first, then `onPressLeft` in place of hiding.
  const onPressHide = jest.fn();
  const onPressLeft = jest.fn();
  const {isOpen} = open(
    stuffActions.showSwipeModal('Text', {
      text: 'Курьер позвонит',
      headerLeftText: 'Назад',
      onPressHide,
      onPressLeft,
    }),
  );
  fireEvent.press(screen.getByTestId(button));
  expect(onPressHide).toHaveBeenCalledTimes(1);
  expect(onPressLeft).toHaveBeenCalledTimes(leftPresses);
  expect(isOpen()).toBe(isOpenAfterwards);
});
