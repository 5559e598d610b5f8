import type {Captcha} from 'App/api/records/user';
import {renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {setInstance} from 'App/navigation/navigationHandle';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {userActions} from 'App/store/user';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {FormMessage} from './FormMessage';
import {useForm} from './useForm';

const mockOpen = jest.fn();
jest.mock('App/components/captcha/openCaptcha', () => ({
  openCaptcha: (...args: unknown[]) => mockOpen(...args),
}));

type Sent = FormCallbacks<string> & {captcha?: Captcha};
const send = jest.fn((_values: object, _reply: Sent) => undefined);
const check = jest.fn((_values: object, _reply: FormCallbacks) => undefined);
const onSuccess = jest.fn();
const reopen = jest.fn();

const Form = () => {
  const {getField, message, button} = useForm<{name: string; email: string}, string>({
    initial: {name: '', email: ''},
    required: ['name'],
    send,
    check,
    onSuccess,
    whenLeft: {message: 'Письмо не отправлено', reopen},
  });
  return (
    <>
      <Input {...getField('name')} testID="name" />
      <Input {...getField('email')} testID="email" />
      <FormMessage message={message} />
      <Button title="Отправить" {...button} />
    </>
  );
};

const Company = () => {
  const {getField, message, submit} = useForm({
    initial: {legalEntity: {name: 'Ромашка', inn: ''}, isAnonymous: false},
    send,
  });
  return (
    <>
      <Input {...getField('legalEntity.inn')} testID="inn" />
      <FormMessage message={message} />
      <Button title="Отправить" onPress={submit} />
    </>
  );
};

const type = (name: string, text: string) =>
  fireEvent(screen.getByTestId(name), 'changeText', text);
const press = () => fireEvent.press(screen.getByText('Отправить'));
const reply = async (run: (sent: Sent) => void) => {
  const [, sent] = send.mock.lastCall ?? [];
  await act(async () => run(sent as Sent));
};

const open = () => {
  const form = renderInApp(<Form />, {state: {stuff: {isConnected: true}}});
  type('name', 'Анна');
  type('email', 'anna');
  return form;
};

beforeEach(() => jest.clearAllMocks());

test('whoever signs in again after a lost session finds what he has typed, and no old failure', async () => {
  const {dispatch} = open();
  dispatch(userActions.userSuccess({id: 1}));
  press();
  await reply(({onFailure}) => onFailure?.({error: 'Что-то пошло не так'}));
  screen.getByTestId('formMessage');
  dispatch(userActions.sessionLost(1));
  dispatch(userActions.userSuccess({id: 1}));
  expect(screen.queryByTestId('formMessage')).toBeNull();
  expect(screen.getByTestId('email').props.value).toBe('anna');
});

test('a refusal keeps what was typed and stands where it belongs until that is mended', async () => {
  open();
  press();
  await reply(({onFailure}) => onFailure?.({email: ['Неверный адрес'], captchaKey: 'Нет ключа'}));
  expect(screen.getByTestId('email').props.value).toBe('anna');
  expect(screen.getByText('Неверный адрес')).toBeTruthy();
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Нет ключа');
  type('email', 'anna@mail.example');
  expect(screen.queryByText('Неверный адрес')).toBeNull();
  press();
  expect(send).toHaveBeenLastCalledWith(
    {name: 'Анна', email: 'anna@mail.example'},
    expect.anything(),
  );
});

test('what is refused within a record stands at its field, or above the button without one', async () => {
  renderInApp(<Company />, {state: {stuff: {isConnected: true}}});
  type('inn', '12');
  press();
  expect(send).toHaveBeenCalledWith(
    {legalEntity: {name: 'Ромашка', inn: '12'}, isAnonymous: false},
    expect.anything(),
  );
  await reply(({onFailure}) =>
    onFailure?.({
      legalEntity: {inn: 'Короткий ИНН', kpp: 'Нет КПП'},
      comment: 'Нет комментария',
      isAnonymous: 'Нужно имя',
    }),
  );
  expect(screen.getByText('Короткий ИНН')).toBeTruthy();
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Нет КПП Нет комментария Нужно имя');
});

test('one press sends one request, and the last field sends too', async () => {
  open();
  fireEvent(screen.getByTestId('email'), 'submitEditing');
  fireEvent(screen.getByTestId('email'), 'submitEditing');
  expect(send).toHaveBeenCalledTimes(1);
  await reply(sent => sent.onSuccess?.('done'));
  expect(onSuccess).toHaveBeenCalledWith('done');
});

test('nothing goes out without what is required', () => {
  open();
  type('name', '');
  fireEvent(screen.getByTestId('email'), 'submitEditing');
  expect(send).not.toHaveBeenCalled();
});

test('what comes after the form has closed concerns nobody', async () => {
  const {unmount} = open();
  press();
  unmount();
  await reply(sent => sent.onSuccess?.('late'));
  expect(onSuccess).not.toHaveBeenCalled();
});

test('a check tells only of fields that were left, and only as long as they stay as they were', async () => {
  open();
  fireEvent(screen.getByTestId('name'), 'blur');
  const [, checked] = check.mock.lastCall as [object, FormCallbacks];
  act(() => checked.onFailure?.({name: 'Коротко', email: 'Неверный адрес'}));
  expect(screen.getByText('Коротко')).toBeTruthy();
  expect(screen.queryByText('Неверный адрес')).toBeNull();

  fireEvent(screen.getByTestId('name'), 'blur');
  type('name', 'Анна-Мария');
  const [, late] = check.mock.lastCall as [object, FormCallbacks];
  act(() => late.onFailure?.({name: 'Коротко'}));
  expect(screen.queryByText('Коротко')).toBeNull();
});

test('a captcha sends the form again once it is solved, and leaves it usable if it is not', async () => {
  open();
  press();
  await reply(({onFailure}) => onFailure?.({}, 'yandex'));
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Подтвердите, что вы не робот');
  press();
  expect(send).toHaveBeenCalledTimes(2);

  await reply(({onFailure}) => onFailure?.({}, 'yandex'));
  const [[, solveFirst], [, solveSecond]] = mockOpen.mock.calls;
  const solved = {type: 'yandex', token: 'token'};
  // The page with the captcha takes the keyboard away, and the field is left only then.
  fireEvent(screen.getByTestId('email'), 'blur');
  act(() => solveFirst(solved));
  expect(send).toHaveBeenCalledTimes(2);
  act(() => solveSecond(solved));
  expect(send.mock.lastCall?.[1].captcha).toEqual(solved);
});

test('who has left before the answer hears of a failure, and can go back to what he wrote', async () => {
  const {unmount, store} = open();
  const refuse = () => reply(({onFailure}) => onFailure?.({error: 'Нет связи'}));
  press();
  await refuse();
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  press();
  unmount();
  await refuse();
  const {snackbarData} = store.getState().stuff;
  expect(snackbarData).toMatchObject({message: 'Письмо не отправлено', subtitle: 'Нет связи'});
  snackbarData?.buttonParams?.onPress?.();
  expect(reopen).toHaveBeenCalledWith({name: 'Анна', email: 'anna'});
});

test('the next user hears nothing of a form that the one before has left', async () => {
  const {store, dispatch} = open();
  press();
  dispatch(userActions.userSuccess({id: 2}));
  setInstance({getCurrentRoute: () => ({key: 'elsewhere'})} as never);
  await reply(({onFailure}) => onFailure?.({error: 'Нет связи'}));
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  setInstance();
});
