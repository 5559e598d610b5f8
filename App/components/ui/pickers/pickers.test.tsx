import {renderInApp} from 'App/components/renderInApp';
import {showActionSheet} from 'App/platform/actionSheet';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {ModalPicker, type ModalPickerHandle} from './ModalPicker';
import {Picker, type PickerHandle} from './Picker';
import {PopupMenu} from './PopupMenu';

jest.mock('App/platform/actionSheet', () => ({showActionSheet: jest.fn()}));

test('a picker reports the selected option and closes', () => {
  const picker = createRef<PickerHandle>();
  const onSubmit = jest.fn();
  const items = [
    {option: 'a', label: 'Первый'},
    {option: 'b', label: 'Второй'},
  ];
  renderInApp(<Picker ref={picker} items={items} selectedOption="a" onSubmit={onSubmit} />);
  act(() => picker.current?.show());
  expect(screen.getByRole('radio', {name: 'Первый', checked: true})).toBeTruthy();
  fireEvent.press(screen.getByText('Второй'));
  expect(onSubmit).toHaveBeenCalledWith('b');
  expect(screen.queryByText('Второй')).toBeNull();
});

test.each([
  ['its option, even if it is 0', {option: 0, handlerProps: 'props'}, 0, ''],
  [
    'its `handlerProps` if it has no option',
    {handlerProps: {id: 1}, handler: 'copy'},
    {id: 1},
    'copy',
  ],
  ['its index if it has neither an option nor `handlerProps`', {handlerProps: ''}, 1, ''],
])('a press on an action of a menu calls `onSubmit` with %s', (_name, action, value, handler) => {
  const sheet = createRef<ModalPickerHandle>();
  const onSubmit = jest.fn();
  const popupActions = [{label: 'Другое'}, {...action, label: 'Действие', params: 'params'}];
  renderInApp(<ModalPicker ref={sheet} popupActions={popupActions} onSubmit={onSubmit} />);
  act(() => sheet.current?.show());
  fireEvent.press(screen.getByText('Действие'));
  expect(onSubmit).toHaveBeenCalledWith(value, handler, 'params');
  expect(screen.queryByText('Действие')).toBeNull();
});

test('a menu opens only once if its button is pressed several times in quick succession', () => {
  jest.useFakeTimers();
  renderInApp(
    <PopupMenu actions={['Удалить', 'Отмена']} cancelButtonIndex={1} onPress={jest.fn()} />,
  );
  for (let i = 0; i < 3; i += 1) {
    fireEvent.press(screen.getByLabelText('Подробнее'));
    act(() => void jest.advanceTimersByTime(200));
  }
  expect(showActionSheet).not.toHaveBeenCalled();
  act(() => void jest.advanceTimersByTime(1000));
  expect(showActionSheet).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
