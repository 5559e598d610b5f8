/*
 * Runs the refund screens against a real test store with the order workers, while the API, the
 * file picker and the navigation handle are faked. `start` builds a store that is online and
 * signed in, and each test passes it the API methods that matter there. Most checks then follow
 * one path: fill in or press something, let the fake server answer, and look at the screen, the
 * recorded API calls or the store. The fake `push` is shared by the tests, so its calls are
 * cleared before each one.
 */
import type {Api} from 'App/api/Api';
import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {pickDocuments} from 'App/platform/files/filePicker';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import ChangeRefundPhoneScreen from './ChangeRefundPhoneScreen';
import PinCodeRefundScreen from './PinCodeRefundScreen';
import RefundFormScreen from './RefundFormScreen';
import RefundScanPassportScreen from './RefundScanPassportScreen';

// With `isSendable` fixed to true, a test can pick a file that doesn't exist on disk.
jest.mock('App/platform/files/filePicker', () => ({
  isSendable: async () => true,
  pickDocuments: jest.fn(),
}));

const push = jest.fn();
beforeAll(() =>
  setInstance({
    push,
    replaceDone: jest.fn(),
    getCurrentRoute: () => undefined,
  } as Partial<NavigationHandle> as NavigationHandle),
);
// Without an argument, the handle is unset again, so the fake doesn't outlive these tests.
afterAll(() => setInstance());
// Clears recorded calls but keeps the implementations of the mocks.
beforeEach(() => jest.clearAllMocks());

/**
 * Builds an API method that rejects the given fields with status 422. `rejectFields('sum')`
 * answers with the message `Нужно: sum`, which the tests then look for on the screen.
 */
const rejectFields = (...fields: string[]) =>
  jest.fn(async () => ({
    ok: false,
    status: 422,
    data: fields.map(field => ({field, messages: [`Нужно: ${field}`]})),
  }));

const navigation = {setParams: jest.fn(), goBack: jest.fn()} as never;
/**
 * The two pages depend on each other: the counterparty's `uri` is the address from which its form
 * is loaded. With `successActions: null`, no values are filled in after loading.
 */
const PAGES = {
  counterparties: [{name: 'Анна', params: {uri: '/form/', callback: {successActions: null}}}],
  form: [{component: 'Input', props: {name: 'sum', label: 'Сумма'}}],
};

/**
 * Creates the store for a test. `api` is spread last, so a test can replace `customGetRequest`
 * with its own version.
 */
const start = (api: object) => {
  const customGetRequest = jest.fn(async (uri: string) => ({
    ok: true,
    status: 200,
    data: {items: uri.endsWith('/form/') ? PAGES.form : PAGES.counterparties},
  }));
  const {store} = startTestStore(
    {customGetRequest, ...api} as unknown as Partial<Api>,
    ...orderBindings,
  );
  // Both dispatches are needed: the submit button is disabled offline, and a refund starts only
  // for a signed-in user.
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 1, phone: '79120000000'}));
  return store;
};

// The form here contains only `sum`. If `passport_file` is the sole error, the form opens the
// passport page instead of showing it. With `passport_file` and `sum` the joined names no longer
// equal `passport_file`, so the errors stay on the form, where the passport error has no field and
// appears as the form's message.
test.each([
  {
    name: 'opens the passport page if only the passport is missing',
    wrong: ['passport_file'],
    opens: ['RefundScanPassport'],
    shows: 'Отправить заявку',
  },
  {
    name: 'stays open if the passport is missing and another field is wrong',
    wrong: ['passport_file', 'sum'],
    opens: [],
    shows: 'Нужно: passport_file',
  },
  {name: 'shows the error of a field', wrong: ['sum'], opens: [], shows: 'Нужно: sum'},
])('a double press sends the refund form once, and it $name', async ({wrong, opens, shows}) => {
  const validateRefundForm = rejectFields(...wrong);
  const route = {key: 'form', name: 'RefundForm' as const, params: {}};
  renderInApp(<RefundFormScreen navigation={navigation} route={route} />, {
    store: start({validateRefundForm}),
  });
  const button = await screen.findByTestId('sendForm');
  // Nothing is awaited between the two presses, so the second one happens before the server's
  // answer can arrive.
  fireEvent.press(button);
  fireEvent(screen.getByLabelText('Сумма'), 'focus');
  fireEvent.press(button);
  await screen.findByText(shows);
  // `flat()` joins the arguments of all calls: one push gives `['RefundScanPassport']`, none gives
  // `[]`.
  await waitFor(() => expect(push.mock.calls.flat()).toEqual(opens));
  expect(validateRefundForm).toHaveBeenCalledTimes(1);
});

test('the app asks for a confirmation before it sends a claim without a bank account', async () => {
  const validateRefundForm = rejectFields('sum');
  const setStepClaim = mockSuccess();
  const route = {key: 'form', name: 'RefundForm' as const, params: {claimId: 3}};
  renderInApp(
    <>
      <RefundFormScreen navigation={navigation} route={route} />
      <SwipeModal />
    </>,
    {store: start({validateRefundForm, setStepClaim})},
  );
  // Nothing was filled in and the route has a claim ID, so the first button opens the
  // confirmation. Its second button, `Заполнить`, must not send anything.
  await press('Отправить претензию', 'Заполнить');
  expect(validateRefundForm).not.toHaveBeenCalled();
  await press('Отправить претензию', 'Отправить');
  // After confirmation, the claim from the route, number 3, moves on without any bank details.
  await waitFor(() => expect(setStepClaim).toHaveBeenCalledWith(3, {step: 'createdClaim'}));
});

test('in a refund, an error appears if the server rejects resending the code or changing the phone number', async () => {
  const refundUpdatePhone = rejectFields('phone');
  const store = start({refundUpdatePhone, refundPinCodeRepeat: rejectFields('phone')});
  const {unmount} = renderInApp(<PinCodeRefundScreen />, {store});
  await press('Отправить ещё один');
  await screen.findByText('Нужно: phone');
  // Both pages show the same message, so the first is removed to make sure that the text found
  // below is on the second.
  unmount();

  const route = {key: 'phone', name: 'ChangeRefundPhone' as const, params: {}};
  renderInApp(<ChangeRefundPhoneScreen navigation={navigation} route={route} />, {store});
  fireEvent.changeText(screen.getByTestId('verificationPhone'), '+7 (912) 000-00-01');
  await press('Сохранить');
  await screen.findByText('Нужно: phone');
  // The typed `+7 (912) 000-00-01` reaches the API as digits only.
  expect(refundUpdatePhone).toHaveBeenCalledWith('79120000001', 0);

  // The same mock now accepts the number, so the second attempt shows that an accepted number ends
  // up in the refund.
  refundUpdatePhone.mockImplementation(mockSuccess() as never);
  await press('Сохранить');
  expect(store.getState().order.refundForm.values.phone).toBe('79120000001');
});

test('in the refund form, a typed bank account is kept for its counterparty and never used for another one', async () => {
  // Both counterparties share the address `/account/`, so their forms can be told apart only by
  // the counterparty itself. The follow-up actions store its ID and a recipient name known to the
  // server.
  const toCounterparty = (id: number, name: string) => {
    const initialValues = [
      {name: 'counterparty_id', value: id},
      {name: 'recipient_name', value: 'known'},
    ];
    const successActions = initialValues.map(params => ({
      action: 'ADD_VALUE_TO_REFUND_FORM',
      params,
    }));
    return {name, params: {uri: '/account/', callback: {successActions}}};
  };
  // `bik` has a person type and is stored under `bank_detail.entity.bik`, while `recipient_name`
  // is stored directly under its name.
  const fields = [
    {name: 'bik', label: 'БИК', personType: 'entity'},
    {name: 'recipient_name', label: 'Получатель'},
  ];
  const customGetRequest = async (uri: string) => ({
    ok: true,
    data: uri.endsWith('/account/')
      ? [...PAGES.form, ...fields.map(props => ({component: 'Input', props}))]
      : [toCounterparty(1, 'Анна'), toCounterparty(2, 'Ромашка')],
  });
  // The saved account depends on the ID, so `saved 2` on the screen proves that the second
  // counterparty's account was loaded.
  const getRefundLastBankData = async (id: number) => ({
    ok: true,
    data: {bank_detail: {entity: {bik: `saved ${id}`}}},
  });
  const route = {key: 'form', name: 'RefundForm' as const, params: {}};
  renderInApp(<RefundFormScreen navigation={navigation} route={route} />, {
    store: start({customGetRequest, getRefundLastBankData}),
  });
  const type = async (label: string, text: string) =>
    fireEvent.changeText(await screen.findByLabelText(label), text);
  const choose = async (name: string) => {
    fireEvent.press(screen.getByTestId('refundCounterparty-inputContainer'));
    fireEvent.press(await screen.findByText(name));
  };
  // The first counterparty is active without being chosen. These two entries replace values that
  // came from the server, so they must win over `saved 1` and `known` later.
  await type('БИК', 'typed');
  await type('Получатель', 'corrected');
  await type('Сумма', '10');
  await choose('Ромашка');
  await screen.findByDisplayValue('saved 2');
  // The sum belongs to the refund, not to a counterparty: the 20 typed here must still be there
  // after switching back.
  await type('Сумма', '20');
  await choose('Анна');
  await screen.findByDisplayValue('typed');
  expect(screen.getByDisplayValue('corrected')).toBeTruthy();
  expect(screen.getByDisplayValue('20')).toBeTruthy();
});

// The store signs in user 1 first. The draft with the sum 10 must survive for that user and be
// gone for user 2.
test.each([
  {name: 'the same user gets the refund form back', id: 1, sum: '10'},
  {name: 'another user gets an empty refund form', id: 2, sum: ''},
])('after a lost session, $name', async ({id, sum}) => {
  const store = start({validateRefundForm: async () => ({ok: false, status: 401})});
  const route = {key: 'form', name: 'RefundForm' as const, params: {}};
  renderInApp(<RefundFormScreen navigation={navigation} route={route} />, {store});
  fireEvent.changeText(await screen.findByLabelText('Сумма'), '10');
  await press('Отправить заявку');
  // `getBy` queries throw if nothing matches, so this line is a check in itself: the 401 has
  // produced a message, which must be gone after signing in again.
  screen.getByTestId('formMessage');
  act(() => void store.dispatch(userActions.sessionLost(1)));
  screen.getByText('Войти');
  act(() => void store.dispatch(userActions.userSuccess({id})));
  expect((await screen.findByLabelText('Сумма')).props.value).toBe(sum);
  expect(screen.queryByTestId('formMessage')).toBeNull();
});

test.each([
  {page: 'refund form', Screen: RefundFormScreen, name: 'refund_application_file'},
  {page: 'passport page of a refund', Screen: RefundScanPassportScreen, name: 'passport_file'},
])('the $page sends only one file, even if the server allows more', async ({Screen, name}) => {
  const file = {uri: 'file:///cache/application.pdf', name: 'application.pdf'};
  jest.mocked(pickDocuments).mockResolvedValue([file]);
  // The limit of 3 comes from the server. The request must still hold a single file object rather
  // than a list.
  const fields = [{component: 'UploadFile', props: {name, label: 'Документ', limit: 3}}];
  const customGetRequest = async (uri: string) => ({
    ok: true,
    data: uri.includes('counterparties') ? PAGES.counterparties : fields,
  });
  // The rejection gives the test a text to wait for. Neither page has a field `sum`, so it appears
  // as the form's message.
  const validateRefundForm = rejectFields('sum');
  const route = {key: 'form', name: 'RefundForm' as const, params: {}};
  renderInApp(<Screen navigation={navigation} route={route} />, {
    store: start({customGetRequest, validateRefundForm}),
  });
  await press('Документ', 'Отправить заявку');
  await screen.findByText('Нужно: sum');
  // Arrays must match in length here, so this also proves that the form was sent exactly once.
  expect(validateRefundForm.mock.calls).toMatchObject([[{[name]: file}]]);
});
