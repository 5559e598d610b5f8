/*
 * Renders two small forms built with `useForm` and checks how they send, show errors and treat
 * late responses. Mocks stand in for `send`, `check` and `validate`, and the tests play the server
 * themselves: they take the callbacks that the form passed to a mock and call them at a chosen
 * moment. This makes it possible to change text, close the form or switch users while a request is
 * pending. The mocks are shared by all tests, so their recorded calls are cleared before each one.
 */
import type {Captcha} from 'App/api/records/user';
import {renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import type {FieldErrors} from 'App/helpers/server/errors';
import {setInstance} from 'App/navigation/navigationHandle';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {userActions} from 'App/store/user';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {FormMessage} from './FormMessage';
import {useForm} from './useForm';

const mockOpen = jest.fn();
// The wrapper looks up `mockOpen` only when a captcha is opened, because Jest hoists this call
// above the constant.
jest.mock('App/components/captcha/openCaptcha', () => ({
  openCaptcha: (...args: unknown[]) => mockOpen(...args),
}));

/**
 * What the form passes to `send` with the values. `captcha` is undefined until the user has solved
 * one and the form sends itself again.
 */
type Sent = FormCallbacks<string> & {captcha?: Captcha};
const send = jest.fn((_values: object, _reply: Sent) => undefined);
const check = jest.fn((_values: object, _reply: FormCallbacks) => undefined);
/**
 * Finds no errors by default, so forms go straight to `send`. A test overrides the result for a
 * single press.
 */
const validate = jest.fn((): FieldErrors | undefined => undefined);
const onSuccess = jest.fn();
const reopen = jest.fn();

const Form = () => {
  const {getField, message, button} = useForm<{name: string; email: string}, string>({
    initial: {name: '', email: ''},
    required: ['name'],
    validate,
    send,
    check,
    onSuccess,
    failureAfterLeaving: {message: 'Письмо не отправлено', reopen},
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

/**
 * Covers a nested object and a switch. Only `inn` has an input, and `isAnonymous` is a boolean, so
 * its error has to go to the message above the button.
 */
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
/**
 * Answers the latest request only. If nothing has been sent, `sent` is undefined and a callback
 * that reads from it throws, which fails the test.
 */
const reply = async (run: (sent: Sent) => void) => {
  const [, sent] = send.mock.lastCall ?? [];
  await act(async () => run(sent as Sent));
};

/**
 * Starts online and with the required name filled in, because the button is disabled otherwise.
 */
const open = () => {
  const form = renderInApp(<Form />, {state: {stuff: {isConnected: true}}});
  type('name', 'Анна');
  type('email', 'anna');
  return form;
};

beforeEach(() => jest.clearAllMocks());

test('if the same user signs in again after a lost session, the form keeps the typed text, but not the old error', async () => {
  const {dispatch} = open();
  dispatch(userActions.userSuccess({id: 1}));
  press();
  await reply(({onFailure}) => onFailure?.({error: 'Что-то пошло не так'}));
  // `getByTestId` throws if the message is missing, so this line proves that there was an error to
  // clear.
  screen.getByTestId('formMessage');
  // A change of the user's ID clears only the error stored under `error`. The typed values stay in
  // the same draft.
  dispatch(userActions.sessionLost(1));
  dispatch(userActions.userSuccess({id: 1}));
  expect(screen.queryByTestId('formMessage')).toBeNull();
  expect(screen.getByTestId('email').props.value).toBe('anna');
});

test('after the server has rejected a form, the text stays, and each error is shown until its field changes', async () => {
  open();
  press();
  // `email` has an input and shows its own error. No field is called `captchaKey`, so that error
  // moves to the message above the button.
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

test('an error of a nested field appears at the field, or above the button if the form has no such field', async () => {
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
  // `getFormMessage` joins the errors with line breaks. The matcher collapses whitespace, so the
  // expected text has spaces.
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Нет КПП Нет комментария Нужно имя');
});

test('pressing the return key twice in the last field sends the form only once, and `onSuccess` gets the response', async () => {
  open();
  // `email` is the last text field, so its return key submits instead of moving the focus. The
  // second event comes while the first request is still unanswered.
  fireEvent(screen.getByTestId('email'), 'submitEditing');
  fireEvent(screen.getByTestId('email'), 'submitEditing');
  expect(send).toHaveBeenCalledTimes(1);
  await reply(sent => sent.onSuccess?.('done'));
  expect(onSuccess).toHaveBeenCalledWith('done');
});

test('the form is not sent while a required field is empty', () => {
  open();
  type('name', '');
  // The return key bypasses the disabled button, so this tests the check for required fields
  // inside `submit`.
  fireEvent(screen.getByTestId('email'), 'submitEditing');
  expect(send).not.toHaveBeenCalled();
});

test('the form shows the errors from `validate`, and is only sent if there are none', () => {
  open();
  // Applies to the first press only. The second press gets no errors and reaches `send`, which
  // also shows that a local error doesn't leave the form locked.
  validate.mockReturnValueOnce({email: 'Неверный адрес'});
  press();
  expect(screen.getByText('Неверный адрес')).toBeTruthy();
  expect(send).not.toHaveBeenCalled();
  press();
  expect(send).toHaveBeenCalledTimes(1);
});

test('a successful response is ignored after the form has closed', async () => {
  const {unmount} = open();
  press();
  unmount();
  await reply(sent => sent.onSuccess?.('late'));
  expect(onSuccess).not.toHaveBeenCalled();
});

test('validation on blur only shows errors of fields that the user has left and not changed since', async () => {
  open();
  fireEvent(screen.getByTestId('name'), 'blur');
  const [, checked] = check.mock.lastCall as [object, FormCallbacks];
  // The reply names two fields, but only `name` has lost focus, so the error of `email` is held
  // back.
  act(() => checked.onFailure?.({name: 'Коротко', email: 'Неверный адрес'}));
  expect(screen.getByText('Коротко')).toBeTruthy();
  expect(screen.queryByText('Неверный адрес')).toBeNull();

  fireEvent(screen.getByTestId('name'), 'blur');
  // The text changes after 'Анна' was sent for validation, so the late error no longer fits the
  // field and is dropped.
  type('name', 'Анна-Мария');
  const [, late] = check.mock.lastCall as [object, FormCallbacks];
  act(() => late.onFailure?.({name: 'Коротко'}));
  expect(screen.queryByText('Коротко')).toBeNull();
});

test('a form with an unsolved captcha can be sent again, and then only the solution of the new captcha is accepted', async () => {
  open();
  press();
  // The server lists no errors and only demands a captcha, so the form supplies the message
  // itself.
  await reply(({onFailure}) => onFailure?.({}, 'yandex'));
  expect(screen.getByTestId('formMessage')).toHaveTextContent('Подтвердите, что вы не робот');
  press();
  expect(send).toHaveBeenCalledTimes(2);

  await reply(({onFailure}) => onFailure?.({}, 'yandex'));
  const [[, solveFirst], [, solveSecond]] = mockOpen.mock.calls;
  const solved = {type: 'yandex', token: 'token'};
  // The field loses focus only now, because opening the captcha closes the keyboard. The captcha
  // must stay valid.
  fireEvent(screen.getByTestId('email'), 'blur');
  // This captcha belongs to the first submission, but the second is now the latest, so the count
  // stays at two. Solving the second captcha sends the form a third time, with the solution
  // attached.
  act(() => solveFirst(solved));
  expect(send).toHaveBeenCalledTimes(2);
  act(() => solveSecond(solved));
  expect(send.mock.lastCall?.[1].captcha).toEqual(solved);
});

test('if the request fails after the form has closed, a message lets the user reopen the form with their text', async () => {
  const {unmount, store} = open();
  const refuse = () => reply(({onFailure}) => onFailure?.({error: 'Нет связи'}));
  press();
  await refuse();
  // While the form is open, it shows the failure itself, so there is no snackbar. Only the second
  // failure, after unmounting, creates one.
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  press();
  unmount();
  await refuse();
  const {snackbarData} = store.getState().stuff;
  expect(snackbarData).toMatchObject({message: 'Письмо не отправлено', subtitle: 'Нет связи'});
  // The button passes on the draft's values, which remain readable after the form has unmounted.
  snackbarData?.buttonParams?.onPress?.();
  expect(reopen).toHaveBeenCalledWith({name: 'Анна', email: 'anna'});
});

test("the next user sees no message about the previous user's form", async () => {
  const {store, dispatch} = open();
  press();
  dispatch(userActions.userSuccess({id: 2}));
  // Pretends that another page is open, although the form is still mounted. The instance is shared
  // by the whole module, so the test resets it at the end.
  setInstance({getCurrentRoute: () => ({key: 'elsewhere'})} as never);
  await reply(({onFailure}) => onFailure?.({error: 'Нет связи'}));
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  setInstance();
});
