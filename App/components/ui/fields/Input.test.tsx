import {renderInApp} from 'App/components/renderInApp';
import {SheetSettledContext} from 'App/components/ui/sheet/SheetSettledContext';
import {rootReducer} from 'App/store/rootReducer';
import {fireEvent, screen} from '@testing-library/react-native';
import {Platform, TextInput} from 'react-native';
import {legacy_createStore as createStore} from 'redux';
import {Input, type InputProps} from './Input';
import {PasswordInput} from './PasswordInput';

const store = createStore(rootReducer);
const getElement = (props: InputProps) => <Input testID="field" {...props} />;
const error = 'Укажите имя';
const isShown = () => !!screen.queryByText(error);

test('focusing hides an error until it changes', () => {
  const onFocus = jest.fn();
  renderInApp(getElement({error, inputName: 'name', onFocus}), {store});
  fireEvent(screen.getByTestId('field'), 'focus');
  expect(onFocus).toHaveBeenCalledWith('name', true);
  expect(isShown()).toBe(false);
  fireEvent(screen.getByTestId('field'), 'blur');
  screen.rerender(getElement({error, hint: 'Как в паспорте'}));
  expect(isShown()).toBe(false);
  screen.rerender(getElement({error: ''}));
  screen.rerender(getElement({error}));
  expect(isShown()).toBe(true);
});

test.each<[string, InputProps, boolean]>([
  ['stays while one types', {isOnlyError: true}, true],
  ['waits for the end of typing', {withoutEqualError: true}, false],
])('an error that %s', (_name, props, isShownWhileTyping) => {
  renderInApp(getElement({...props, error: props.isOnlyError ? error : ''}), {store});
  fireEvent(screen.getByTestId('field'), 'focus');
  screen.rerender(getElement({...props, error}));
  expect(isShown()).toBe(isShownWhileTyping);
});

test.each<[string, InputProps]>([
  ['a stub', {isStub: true}],
  ['a locked field', {editable: false}],
  ['a field that lets presses through', {pointerEvents: 'none'}],
])('%s is a button', (_name, props) => {
  const onPress = jest.fn();
  const onFocus = jest.fn();
  renderInApp(getElement({...props, onPress, onFocus}), {store});
  fireEvent.press(screen.getByTestId('field-inputContainer'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onFocus).not.toHaveBeenCalled();
});

test('a finger that comes down on a field with a list may still go on to scroll', () => {
  const onPress = jest.fn();
  renderInApp(getElement({isStub: true, onPress}), {store});
  const {onPressIn, onPress: press, rejectResponderTermination} = screen.getByTestId('field').props;
  onPressIn();
  expect([onPress.mock.calls.length, rejectResponderTermination]).toEqual([0, false]);
  press();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test("a field that opens a list is a button to Android's screen reader, which can't press fields", () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const onPress = jest.fn();
  renderInApp(getElement({isStub: true, label: 'Город', value: 'Пермь', onPress}), {store});
  fireEvent.press(screen.getByRole('button', {name: 'Город', value: {text: 'Пермь'}}));
  expect(onPress).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('in a sheet that still opens Android would show no keyboard: the field waits for it', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const focus = jest.spyOn(TextInput.prototype, 'focus').mockReturnValue();
  const draw = (isAtRest: boolean) => (
    <SheetSettledContext value={isAtRest}>{getElement({autoFocus: true})}</SheetSettledContext>
  );
  renderInApp(draw(false), {store});
  expect(screen.getByTestId('field').props.autoFocus).toBe(false);
  expect(focus).not.toHaveBeenCalled();
  screen.rerender(draw(true));
  expect(focus).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('above its digits a field has words for the button, not those of the field that the phone had there before', () => {
  renderInApp(getElement({keyboardType: 'number-pad'}), {store});
  expect(screen.getByTestId('field').props.inputAccessoryViewButtonLabel).toBe('Готово');
});

test('the clear button is there while there is something to clear', () => {
  const onChange = jest.fn();
  renderInApp(getElement({value: 'Ян', isNeedCancelIcon: true, onChange}), {store});
  expect(screen.queryByLabelText('Очистить запрос')).toBeNull();
  fireEvent(screen.getByTestId('field'), 'focus');
  fireEvent.press(screen.getByLabelText('Очистить запрос'));
  expect(onChange).toHaveBeenCalledWith('');
  expect(screen.queryByLabelText('Очистить запрос')).toBeNull();
});

test('a password is hidden until the eye is pressed', () => {
  renderInApp(<PasswordInput testID="field" value="ромашка" />);
  expect(screen.getByTestId('field').props.secureTextEntry).toBe(true);
  fireEvent.press(screen.getByLabelText('Показать пароль'));
  expect(screen.getByTestId('field').props).toMatchObject({
    secureTextEntry: false,
    autoCapitalize: 'none',
    autoCorrect: false,
    value: 'ромашка',
  });
  expect(screen.getByLabelText('Скрыть пароль')).toBeTruthy();
});
