/*
 * Renders a one-page form that `useDraft` and `useNextStep` connect to the order draft in a test
 * store, and checks when the user may go on. Typed text goes to the store as an action, and
 * pressing the button sends the draft to a mocked `validateOrder`. The outcome is a call of
 * `onNext`, errors in the draft or a toast. Each test calls `open` first, because the other
 * helpers search the rendered screen.
 */
import {renderInApp} from 'App/components/renderInApp';
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {stuffActions} from 'App/store/stuff';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {FormMessage} from './FormMessage';
import {useDraft} from './useDraft';
import {useNextStep} from './useNextStep';

/**
 * Jest hoists `jest.mock` above this declaration and lets its factory refer to a variable of this
 * module only if the name starts with `mock`.
 */
const mockFocus = {current: true};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockFocus.current,
}));

const onNext = jest.fn();

const Recipient = () => {
  const dispatch = useAppDispatch();
  const step = useNextStep({
    select: selectOrderDraft,
    dispatchRequest: reply => dispatch(orderDraftActions.validateOrderRequest(reply)),
    // An error of `paymentTypeId` alone does not hold the user back, and `omitFromMessage` keeps
    // it out of the message above the button.
    concerns: name => name !== 'paymentTypeId',
    onNext,
  });
  const {getField, message, button} = useDraft({
    select: selectOrderDraft,
    names: ['contact_name', 'legalEntity.name', 'legalEntity.inn'],
    omitFromMessage: ['paymentTypeId'],
    change: patch => dispatch(orderDraftActions.updateOrderData(patch)),
    required: ['contact_name'],
    ...step,
  });
  return (
    <>
      <Input {...getField('contact_name')} testID="name" />
      <Input {...getField('legalEntity.name')} testID="company" />
      <Input {...getField('legalEntity.inn')} testID="inn" />
      <FormMessage message={message} />
      <FText onPress={button.onPress}>{button.isLoading ? 'Проверяем' : 'Дальше'}</FText>
    </>
  );
};

/**
 * Builds the server's reply to an invalid draft: `refusal(['cart', 'Корзина пуста'])` has one
 * entry in `data`, with `field` set to 'cart'. Nested fields are passed as `legalEntity[inn]`,
 * although the page calls that field `legalEntity.inn`.
 */
const refusal = (...fields: [field: string, message: string][]) => ({
  ok: false,
  status: 422,
  data: fields.map(([field, message]) => ({field, message})),
});

/**
 * The default mock is created on each call, so its recorded requests belong to one test. The draft
 * is stored before rendering, so the first render already has a name.
 */
const open = (validateOrder = mockSuccess()) => {
  const {store} = startTestStore({validateOrder}, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(orderDraftActions.createOrderData({contact_name: 'Анна', person_type: 2}));
  return {...renderInApp(<Recipient />, {store}), validateOrder, store};
};
const type = (name: string, text: string) =>
  fireEvent(screen.getByTestId(name), 'changeText', text);
/**
 * Finds the button by its idle text, so it throws while the button still says 'Проверяем'.
 * Flushing inside `act` lets a mock that settles at once finish before the assertions.
 */
const press = async () => {
  await act(async () => {
    fireEvent.press(screen.getByText('Дальше'));
    await flushPromises();
    await flushPromises();
  });
};

beforeEach(() => onNext.mockClear());

test('the next step opens after the server has validated everything that was typed', async () => {
  const {validateOrder, unmount} = open();
  type('company', 'Ромашка');
  type('inn', '7707083893');
  await press();
  // `legalEntity` is compared as a whole, so the test fails if typing the second nested field
  // resets the first one. Other top-level fields of the draft may differ.
  expect(validateOrder).toHaveBeenCalledWith(
    expect.objectContaining({
      contact_name: 'Анна',
      legalEntity: {name: 'Ромашка', inn: '7707083893', ownership_type_id: 0},
    }),
  );
  expect(onNext).toHaveBeenCalledTimes(1);
  unmount();
});

test.each<{outcome: string; refused: [string, string][]; goesOn?: boolean; shown?: string}>([
  {
    outcome:
      'if the server rejects a field of this step, the error appears at the field, and the user stays on the page',
    refused: [['legalEntity[inn]', 'Короткий ИНН']],
    shown: 'Короткий ИНН',
  },
  {
    outcome:
      'if the server reports an error that belongs to no field, it appears above the button, and the user stays',
    refused: [['cart', 'Корзина пуста']],
    shown: 'Корзина пуста',
  },
  {
    outcome: 'if the server only rejects a field of another step, the user can continue',
    refused: [['paymentTypeId', 'Выберите']],
    goesOn: true,
  },
])('$outcome', async ({refused, goesOn = false, shown}) => {
  const {unmount} = open(jest.fn(async () => refusal(...refused)) as never);
  await press();
  expect(onNext).toHaveBeenCalledTimes(goesOn ? 1 : 0);
  if (shown) {
    expect(screen.getByText(shown)).toBeTruthy();
  }
  unmount();
});

test('if the validation request fails, the user stays on the page and sees a message', async () => {
  const {store, unmount} = open(jest.fn(() => Promise.reject(new Error('broken'))) as never);
  // Keeps the expected failure out of the test output. The spy is restored right after the press,
  // so that later errors are printed again.
  const consoleError = jest.spyOn(console, 'error').mockImplementation();
  await press();
  consoleError.mockRestore();
  expect(onNext).not.toHaveBeenCalled();
  expect(store.getState().stuff.toastMessages).toHaveLength(1);
  unmount();
});

test('an empty required field shows an error until the user fills it in, and nothing is sent', async () => {
  const {validateOrder, unmount} = open();
  type('name', '');
  await press();
  expect(validateOrder).not.toHaveBeenCalled();
  expect(screen.getAllByText('Заполните поле')).toHaveLength(1);
  // The error is derived from the current value, so any text removes it at once, even though the
  // page still remembers the failed attempt.
  type('name', 'Анна');
  expect(screen.queryByText('Заполните поле')).toBeNull();
  unmount();
});

test('validation errors are ignored if the field has changed or a new draft has begun since the request', async () => {
  let reply: (response: object) => void = () => undefined;
  const {store, unmount} = open(jest.fn(() => new Promise(resolve => (reply = resolve))) as never);
  await press();
  // The request left with an empty INN, so the reply's error about it is out of date. The name is
  // still the one that was sent, so its error is kept.
  type('inn', '7707083893');
  await act(async () => {
    reply(refusal(['legalEntity[inn]', 'Нет ИНН'], ['contact_name', 'Только латиница']));
    await flushPromises();
  });
  expect(selectOrderDraft(store.getState()).errors).toEqual({contact_name: 'Только латиница'});

  await press();
  await act(async () => {
    // The new draft replaces the one being validated before the reply arrives. The error was about
    // 'Анна' and must not appear at 'Ольга'.
    store.dispatch(orderDraftActions.createOrderData({contact_name: 'Ольга'}));
    reply(refusal(['contact_name', 'Только латиница']));
    await flushPromises();
  });
  expect(selectOrderDraft(store.getState()).errors).toEqual({});
  expect(onNext).not.toHaveBeenCalled();
  unmount();
});
