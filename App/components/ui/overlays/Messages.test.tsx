import {renderInApp} from 'App/components/renderInApp';
import {CustomSwipeModal, Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions, type ToastMessage, type ToastType} from 'App/store/stuff';
import {act, fireEvent, screen, within} from '@testing-library/react-native';
import {Modal} from 'react-native';
import {legacy_createStore as createStore} from 'redux';
import {Messages, Snackbar} from './Messages';
import {ToastColumn} from './Toasts';

const setup = () => {
  const store = createStore(rootReducer);
  renderInApp(<Messages />, {store});
  return {
    show: (toastType: ToastType, text: string, params?: ToastMessage['params']) =>
      act(() => void store.dispatch(stuffActions.showToastMessage({toastType, text, params}))),
    wait: (ms: number) => act(() => void jest.advanceTimersByTime(ms)),
    getTexts: () => store.getState().stuff.toastMessages.map(({text}) => text),
  };
};

beforeAll(() => Promise.all([ToastColumn.load(), Snackbar.load(), Sheet.load()]));
beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

test('a newer toast replaces the previous one and stays for its full time', () => {
  const {show, wait, getTexts} = setup();
  show('info', 'Товар добавлен');
  wait(3900);
  show('info', 'Товар добавлен');
  wait(100);
  expect(getTexts()).toEqual(['Товар добавлен']);
  wait(3500);
  expect(getTexts()).toEqual(['Товар добавлен']);
  wait(1000);
  expect(getTexts()).toEqual([]);
});

test('a toast that must be closed manually stays next to newer ones, and each cross closes its own toast', () => {
  const {show, wait, getTexts} = setup();
  const onHide = jest.fn();
  show('warning', 'У вас подарок!', {hideManually: true, onHide});
  show('success', 'Сохранено');
  wait(1000);
  expect(getTexts()).toEqual(['У вас подарок!', 'Сохранено']);
  fireEvent.press(screen.getAllByLabelText('Закрыть')[1] as never);
  expect(getTexts()).toEqual(['У вас подарок!']);
  wait(10000);
  expect(getTexts()).toEqual(['У вас подарок!']);
  fireEvent.press(screen.getByLabelText('Закрыть'));
  expect(getTexts()).toEqual([]);
  expect(onHide).toHaveBeenCalledWith(true);
});

test('toasts with the same id appear only once', () => {
  const {show, getTexts} = setup();
  show('info', 'Сохранено', {hideManually: true});
  show('info', 'Нет сети', {id: 'offline', hideManually: true});
  show('info', 'Нет сети', {id: 'offline', hideManually: true});
  expect(getTexts()).toEqual(['Сохранено', 'Нет сети']);
});

test('messages that arrive while a sheet is open appear in the sheet, older ones stay behind it', () => {
  const store = createStore(rootReducer);
  const getElement = (isOpen: boolean) => (
    <>
      <Messages />
      {isOpen && <CustomSwipeModal visible onHideModal={jest.fn()} />}
    </>
  );
  const show = (snackbar: string, toast: string) =>
    act(() => {
      store.dispatch(stuffActions.showSnackbar({message: snackbar}));
      store.dispatch(stuffActions.showToastMessage({toastType: 'info', text: toast}));
    });
  const {rerender} = renderInApp(getElement(false), {store});
  show('В корзине', 'Нет сети');
  act(() => void jest.advanceTimersByTime(1000));
  rerender(getElement(true));
  const sheet = within(screen.UNSAFE_getByType(Modal));
  for (const text of ['В корзине', 'Нет сети']) {
    screen.getByText(text);
    expect(sheet.queryByText(text)).toBeNull();
  }
  show('Скопировано', 'Сохранено');
  for (const text of ['Скопировано', 'Сохранено']) {
    expect(screen.getAllByText(text)).toEqual(sheet.getAllByText(text));
  }
  rerender(getElement(false));
  screen.getByText('Скопировано');
  screen.getByText('Сохранено');
});

test('pressing the button of a message in a sheet closes the sheet first, because it would cover the new page', () => {
  const store = createStore(rootReducer);
  const steps: string[] = [];
  renderInApp(<CustomSwipeModal visible onHideModal={() => steps.push('closed')} />, {store});
  const onPress = () => steps.push('opened');
  const data = {message: 'Вы вышли', buttonTitle: 'Войти', buttonParams: {onPress}};
  act(() => void store.dispatch(stuffActions.showSnackbar(data)));
  fireEvent.press(screen.getByText('Войти'));
  expect(steps).toEqual(['closed', 'opened']);
});
