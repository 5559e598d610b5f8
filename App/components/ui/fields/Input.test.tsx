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
const isErrorVisible = () => !!screen.queryByText(error);

test('focusing a field reports its name and hides its error until the error changes', () => {
  const onFocus = jest.fn();
  renderInApp(getElement({error, inputName: 'name', onFocus}), {store});
  fireEvent(screen.getByTestId('field'), 'focus');
  expect(onFocus).toHaveBeenCalledWith('name', true);
  expect(isErrorVisible()).toBe(false);
  fireEvent(screen.getByTestId('field'), 'blur');
  screen.rerender(getElement({error, hint: 'Как в паспорте'}));
  expect(isErrorVisible()).toBe(false);
  screen.rerender(getElement({error: ''}));
  screen.rerender(getElement({error}));
  expect(isErrorVisible()).toBe(true);
});

test.each<[string, InputProps, boolean]>([
  ['an old error stays visible with `isOnlyError`', {isOnlyError: true}, true],
  ['a new error doesn’t appear with `withoutEqualError`', {withoutEqualError: true}, false],
])('while the user types, %s', (_name, props, isShownWhileTyping) => {
  renderInApp(getElement({...props, error: props.isOnlyError ? error : ''}), {store});
  fireEvent(screen.getByTestId('field'), 'focus');
  screen.rerender(getElement({...props, error}));
  expect(isErrorVisible()).toBe(isShownWhileTyping);
});

test.each<[string, InputProps]>([
  ['a field with `isStub`', {isStub: true}],
  ['a disabled field', {editable: false}],
  ['a field without pointer events', {pointerEvents: 'none'}],
])('pressing %s calls `onPress` instead of focusing the field', (_name, props) => {
  const onPress = jest.fn();
  const onFocus = jest.fn();
  renderInApp(getElement({...props, onPress, onFocus}), {store});
  fireEvent.press(screen.getByTestId('field-inputContainer'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onFocus).not.toHaveBeenCalled();
});

test('touching a field that opens a list lets the user scroll, and only a press opens the list', () => {
  const onPress = jest.fn();
  renderInApp(getElement({isStub: true, onPress}), {store});
  const {onPressIn, onPress: press, rejectResponderTermination} = screen.getByTestId('field').props;
  onPressIn();
  expect([onPress.mock.calls.length, rejectResponderTermination]).toEqual([0, false]);
  press();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test("for TalkBack, a field that opens a list is a button, because TalkBack can't press text fields", () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const onPress = jest.fn();
  renderInApp(getElement({isStub: true, label: 'Город', value: 'Пермь', onPress}), {store});
  fireEvent.press(screen.getByRole('button', {name: 'Город', value: {text: 'Пермь'}}));
  expect(onPress).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('on Android, a field in a sheet gets the focus only after the sheet has opened, or no keyboard would appear', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const focus = jest.spyOn(TextInput.prototype, 'focus').mockReturnValue();
  const getSheetField = (isAtRest: boolean) => (
    <SheetSettledContext value={isAtRest}>{getElement({autoFocus: true})}</SheetSettledContext>
  );
  renderInApp(getSheetField(false), {store});
  expect(screen.getByTestId('field').props.autoFocus).toBe(false);
  expect(focus).not.toHaveBeenCalled();
  screen.rerender(getSheetField(true));
  expect(focus).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('without a `returnKeyType`, the button above a number pad says "Готово"', () => {
  renderInApp(getElement({keyboardType: 'number-pad'}), {store});
  expect(screen.getByTestId('field').props.inputAccessoryViewButtonLabel).toBe('Готово');
});

test('the clear button empties the field, and is visible only while the user edits a field with text', () => {
  const onChange = jest.fn();
  renderInApp(getElement({value: 'Ян', isNeedCancelIcon: true, onChange}), {store});
  expect(screen.queryByLabelText('Очистить запрос')).toBeNull();
  fireEvent(screen.getByTestId('field'), 'focus');
  fireEvent.press(screen.getByLabelText('Очистить запрос'));
  expect(onChange).toHaveBeenCalledWith('');
  expect(screen.queryByLabelText('Очистить запрос')).toBeNull();
});

test('a password is hidden until the user presses the eye button, and the keyboard never changes its text', () => {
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
