/*
 * Runs the user and personal-data workers against a test store with a mocked API, and checks what
 * a screen would notice: store state, form callbacks and dispatched action types. A test seeds the
 * store through `start`, dispatches a request action, waits with `flushPromises` for the workers
 * to settle, and then asserts. Where two actions are dispatched with no flush between them, the
 * overlap is the point of the test. Many cases concern a request whose response is lost: a later
 * read from the mocked server then decides between success and failure, so the order of the queued
 * mock answers matters as much as their content.
 */
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {UserPhone, UserRecord} from 'App/api/records/user';
import {cookies} from 'App/platform/cookies';
import {counterpartyActions} from 'App/store/counterparties';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {draftUpdateActions} from 'App/store/order/draftUpdate';
import {personalDataActions} from 'App/store/personalData';
import {userActions} from 'App/store/user';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import type {UnknownAction} from 'redux';
import {personalDataBindings} from './personalDataBindings';
import {userBindings} from './userBindings';

// Jest hoists these module mocks above the imports, so the workers already get the fake cookies
// when they load. `set` and `remove` are mock functions because the counterparty tests inspect
// their calls. The other methods are plain stubs.
jest.mock('App/platform/cookies', () => ({
  cookies: {
    holdSession: true,
    get: async () => ({}),
    set: jest.fn(async () => undefined),
    remove: jest.fn(async () => undefined),
    clear: async () => undefined,
  },
}));
// Only `remove` exists on this replacement. A worker that starts to call another method of the
// secure storage would fail here with a TypeError until the method is added.
jest.mock('App/platform/secureStorage', () => ({secureStorage: {remove: async () => true}}));

const buyer: UserRecord = {id: 1, name: 'Анна', isWholesalePricePriority: true};

/**
 * Builds a validation refusal in the shape of a server answer, where each field becomes one array
 * entry: `{email: 'Занят'}` turns into `[{field: 'email', message: 'Занят'}]`. The result is a
 * mock API method, not a response, so code that needs the response itself has to call it once
 * more.
 */
const refusedFields = (fields: Record<string, string>) =>
  jest.fn(
    async (): Promise<ApiResponse<never>> => ({
      ok: false,
      status: 422,
      problem: 'CLIENT_ERROR',
      data: Object.entries(fields).map(([field, message]) => ({field, message})) as never,
    }),
  );

/**
 * Seeds the user with the same action that reports a loaded user, so the reducers build the state
 * and no test writes it by hand. Pass a different record to change single fields, as the age
 * confirmation test does with `is_mature`.
 */
const start = (api: Partial<Api>, user: UserRecord | undefined = buyer) => {
  const app = startTestStore(api, ...userBindings, ...personalDataBindings);
  if (user) {
    app.store.dispatch(userActions.userSuccess(user));
  }
  // `getUser` reads the store anew on each call. A user object kept from before a flush would not
  // show later changes.
  return {...app, getUser: () => app.store.getState().user.user};
};
/** The server may have processed the request, but its response is lost. */
const mockLostResponse = mockServerError;
/**
 * Each call gives new mocks, so call counts start at zero. Tests that expect exactly one call
 * depend on this.
 */
const createReply = () => ({onSuccess: jest.fn(), onFailure: jest.fn()});

describe('password changes', () => {
  const passwords = {oldPassword: 'old', newPassword: 'new', newPasswordConfirm: 'new'};

  // The response holds only `id` and `email`. Comparing with the whole `buyer` record proves that
  // `name` and `isWholesalePricePriority` survive, which they would not if the response replaced
  // the stored user.
  test("a password change doesn't clear the user's fields that are missing in the response", async () => {
    const {store, getUser} = start({
      requestPasswordChange: mockSuccess({id: 1, email: 'a@b.example'}),
    });
    const reply = createReply();
    store.dispatch(userActions.passwordChangeRequest({...passwords, ...reply}));
    await flushPromises();
    expect(getUser()).toMatchObject({...buyer, email: 'a@b.example'});
    expect(reply.onSuccess).toHaveBeenCalledTimes(1);
    expect(reply.onFailure).not.toHaveBeenCalled();
  });

  // `lost` is the number of first responses that get lost, and `asked` is the number of requests
  // the server should see in total. The first two rows differ only in how the loss looks: no
  // status at all, or 504. The wrong password gets a real refusal, and a repeat could not change
  // that answer.
  test.each([
    {name: 'is repeated after a lost response', lost: 1, asked: 2, isDone: true},
    {name: 'is repeated after a gateway timeout', status: 504, lost: 1, asked: 2, isDone: true},
    {
      name: 'is not repeated if the old password is wrong',
      typed: 'wrong',
      lost: 0,
      asked: 1,
      isDone: false,
    },
  ])('a password change $name', async ({typed = 'old', status, lost, asked, isDone}) => {
    // A tiny model of the server, which remembers the current password between requests. With
    // `lost: 1`, request 1 sends 'old', changes the password to 'new' and times out. Request 2
    // sends 'new' as the old password, matches and succeeds, so `requests` ends at 2.
    let current = 'old';
    let requests = 0;
    // A repeated request sends the new password as the old one, because the first request may have
    // changed it.
    const requestPasswordChange = async (
      _id: number,
      old: string,
      next: string,
    ): Promise<ApiResponse<UserRecord>> => {
      requests += 1;
      const isRight = old === current;
      // The password changes before the check for a lost response below. In the opposite order a
      // lost request would leave 'old' in place, and the repeat with 'new' would be refused.
      current = isRight ? next : current;
      if (requests <= lost) {
        return {ok: false, status, problem: 'TIMEOUT_ERROR'};
      }
      return isRight ? mockSuccess({id: 1})() : refusedFields({oldPassword: 'Неверный'})();
    };
    const {store} = start({requestPasswordChange});
    const reply = createReply();
    // `oldPassword` has to come after the spread of `passwords`, or the typed value of the 'wrong'
    // row would be overwritten with 'old'.
    store.dispatch(userActions.passwordChangeRequest({...passwords, ...reply, oldPassword: typed}));
    await flushPromises();
    expect(reply.onSuccess).toHaveBeenCalledTimes(isDone ? 1 : 0);
    expect(requests).toBe(asked);
  });

  test('if the session is lost during a password change, the form gets an error message', async () => {
    const {store} = start({});
    const reply = createReply();
    store.dispatch(userActions.passwordChangeRequest({...passwords, ...reply}));
    await flushPromises();
    // Nothing is awaited after this dispatch, so the form must have its error by the time
    // `dispatch` returns. A worker that reported the failure only after another asynchronous step
    // would not pass.
    store.dispatch(userActions.sessionLost());
    expect(reply.onFailure).toHaveBeenCalledWith({error: expect.any(String)});
  });
});

test.each([
  {
    name: 'after a lost response, setting a password by link signs the user in if the server has accepted it',
    users: [buyer],
    isSignedIn: true,
  },
  {
    name: 'after a lost response, setting a password by link fails if the server has signed nobody in',
    users: [],
    isSignedIn: false,
  },
  {
    name: 'after a lost response, checking a password link signs nobody in',
    isFirstRequest: true,
    users: [buyer],
    isSignedIn: false,
  },
])('$name', async ({users, isFirstRequest, isSignedIn}) => {
  // The request itself always gets lost here, so `getUser` is what tells the cases apart: a list
  // with `buyer` means that the server has signed somebody in, and an empty list means that it has
  // not. With `isFirstRequest` the link is merely checked, and the same list with `buyer` must not
  // lead to a sign-in.
  const api = {
    setResetPassword: mockLostResponse(),
    getUser: mockSuccess({items: users}),
    getCurrentUser: mockSuccess({}),
  };
  const {store, getUser} = start(api, undefined);
  // The store begins with `buyer` signed in, because an argument of `undefined` selects the
  // default parameter of `start`. This logout empties the user, so that an id found at the end can
  // only come from the password link.
  store.dispatch(userActions.logoutSuccess());
  const reply = createReply();
  const passwords = {password: 'new', passwordConfirm: 'new', link: '/?token=a'};
  store.dispatch(userActions.setResetPasswordRequest({...passwords, isFirstRequest, ...reply}));
  await flushPromises();
  await flushPromises();
  expect(getUser()?.id).toBe(isSignedIn ? buyer.id : undefined);
  expect(reply.onSuccess).toHaveBeenCalledTimes(isSignedIn ? 1 : 0);
  expect(reply.onFailure).toHaveBeenCalledTimes(isSignedIn ? 0 : 1);
});

// Both rows lose the response to the same request and differ in the list that is read afterwards.
// Id 7 has the `inn` and name that were sent, so the company counts as added. Id 6 is a different
// company, so the addition counts as failed.
test.each([
  {
    case: 'becomes the active counterparty if the server has it',
    items: [{id: 7, name: 'Ромашка', inn: '6600000001'}],
    id: 7,
  },
  {
    case: 'is reported as failed if the server does not have it',
    items: [{id: 6, name: 'Лён', inn: '5500000033'}],
  },
])('after a lost response, a new company $case', async ({items, id}) => {
  const {store, actions} = start({
    addCounterparty: mockLostResponse(),
    getCounterpartiesList: mockSuccess({items, canAdd: true}),
  });
  const reply = createReply();
  const company = {inn: '6600000001', name: 'Ромашка'};
  store.dispatch(counterpartyActions.addCounterpartyRequest({...company, ...reply}));
  await flushPromises();
  expect(reply.onSuccess).toHaveBeenCalledTimes(id ? 1 : 0);
  expect(reply.onFailure).toHaveBeenCalledTimes(id ? 0 : 1);
  // If no such action was dispatched, `find` gives undefined, which equals the missing `id` of the
  // second row. One assertion therefore covers both the right id and the absence of a selection.
  expect(actions.find(({type}) => type === 'SET_USER_ACTIVE_COUNTERPARTY')?.id).toBe(id);
});

test('a new name of the user also appears in their list of counterparties', async () => {
  // Stands for the name stored on the server. The list mock builds its answer on each call to pick
  // up the current value; an answer built once would keep 'Анна' and the test could not pass by
  // reloading the list.
  let name = 'Анна';
  const {store} = start({
    changeUserRequest: async () => {
      name = 'Мария';
      return mockSuccess({id: 1, name})();
    },
    getCounterpartiesList: () => mockSuccess({items: [{id: 1, name}]})(),
  });
  store.dispatch(counterpartyActions.getCounterpartiesListRequest(1));
  await flushPromises();
  store.dispatch(personalDataActions.changeUserRequest({data: {name: 'Мария'}}));
  await flushPromises();
  expect(store.getState().counterparties.managed.data?.items).toEqual([{id: 1, name: 'Мария'}]);
});

// The response carries an older email next to the new name. Only the requested field may be taken
// from it, because the local email was changed before the request and would otherwise jump back.
test("the response to a change of the user's name does not overwrite other fields", async () => {
  const {store, getUser} = start({
    changeUserRequest: mockSuccess({id: 1, name: 'Анна-Мария', email: 'old@b.example'}),
  });
  store.dispatch(userActions.updateUserData({email: 'new@b.example'}));
  store.dispatch(personalDataActions.changeUserRequest({data: {name: 'Анна-Мария'}}));
  await flushPromises();
  expect(getUser()).toMatchObject({name: 'Анна-Мария', email: 'new@b.example'});
});

describe('additional phones', () => {
  const stored = [{id: 1, value: '79120000001'}];
  const fresh = {value: '79120000002'};
  // The returned mock gives the same list on every read. Tests queue earlier answers on top with
  // `mockImplementationOnce`, so the queued lists are served first and the list passed here
  // applies to all reads after them.
  const list = (...phones: UserPhone[]) => mockSuccess({items: phones});
  const SHORT = 'Коротко';

  // All four responses are successful at the HTTP level. A rejected number is recognised by the
  // `errors` on its own entry, given either as an array or as an object of arrays, and both forms
  // must yield the same text. The row with an empty object has no list at all, so id 2 has to come
  // from another read.
  test.each([
    {
      name: 'a new additional phone number is added',
      api: {changeAdditionalPhones: mockSuccess([...stored, {...fresh, id: 2}])},
      id: 2,
    },
    {
      name: 'a new additional phone number is added even if the response does not contain the list of numbers',
      api: {changeAdditionalPhones: mockSuccess({} as never)},
      id: 2,
    },
    {
      name: 'if the server rejects a new phone number, the form gets the error message',
      api: {changeAdditionalPhones: mockSuccess([...stored, {...fresh, errors: [SHORT]}])},
    },
    {
      name: 'if the server rejects a new phone number, the form gets the message, even if the errors are in an object',
      api: {changeAdditionalPhones: mockSuccess([...stored, {...fresh, errors: {value: [SHORT]}}])},
    },
  ])('$name', async ({api, id}) => {
    // The first two reads return just the stored number, and the new one appears with id 2 from
    // the third read on. The initial load takes the first answer, which leaves one more old list
    // for a read before the change is sent.
    const getUserAdditionalPhones = list(...stored, {...fresh, id: 2});
    getUserAdditionalPhones
      .mockImplementationOnce(list(...stored))
      .mockImplementationOnce(list(...stored));
    const {store} = start({...api, getUserAdditionalPhones});
    const reply = createReply();
    store.dispatch(personalDataActions.requestUserAdditionalPhones(1));
    await flushPromises();
    store.dispatch(personalDataActions.changeAdditionalPhonesRequest({phone: fresh, ...reply}));
    await flushPromises();
    // The request contains the whole list, keyed by position and not by id: the stored number
    // keeps key 0 and the new one takes key 1. Leaving out the stored number would change what the
    // server is asked to keep.
    expect(api.changeAdditionalPhones).toHaveBeenCalledWith({0: stored[0], 1: fresh});
    // Comparing `mock.calls` checks the count and the arguments together. Success means exactly
    // one call with id 2, and a rejection means exactly one call with `{error: 'Коротко'}`, so a
    // form can never be answered twice unnoticed.
    expect(reply.onSuccess.mock.calls).toEqual(id ? [[id]] : []);
    expect(reply.onFailure.mock.calls).toEqual(id ? [] : [[{error: SHORT}]]);
    expect(store.getState().personalData.phones.data).toHaveLength(id ? 2 : 1);
  });

  // The store first loads '79120000002' for id 2, but later reads return '79120000003'. The
  // request must carry the later value under key 1, so the list has to be read again just before
  // sending. A request built from the store would undo the change from the other device.
  test('editing a phone number keeps changes that were made to other numbers on another device', async () => {
    const elsewhere = {id: 2, value: '79120000003'};
    const changeAdditionalPhones = mockSuccess({} as never);
    const getUserAdditionalPhones = list(...stored, elsewhere);
    getUserAdditionalPhones.mockImplementationOnce(list(...stored, {...fresh, id: 2}));
    const {store} = start({changeAdditionalPhones, getUserAdditionalPhones});
    store.dispatch(personalDataActions.requestUserAdditionalPhones(1));
    await flushPromises();
    const phone = {id: 1, value: '79120000004'};
    store.dispatch(personalDataActions.changeAdditionalPhonesRequest({phone}));
    await flushPromises();
    expect(changeAdditionalPhones).toHaveBeenCalledWith({0: phone, 1: elsewhere});
  });

  // Both requests are dispatched before the first can finish. The number is missing from the first
  // read and present in later ones, although the server reported an error for the change. One
  // change call for two requests shows that the other one was settled by finding the number in the
  // list, which also supplies id 2 for `onSuccess`.
  test('if a phone number was saved although its request failed, the next attempt does not save it again', async () => {
    const changeAdditionalPhones = mockClientError();
    const getUserAdditionalPhones = list(...stored, {...fresh, id: 2});
    getUserAdditionalPhones.mockImplementationOnce(list(...stored));
    const {store} = start({changeAdditionalPhones, getUserAdditionalPhones});
    const reply = createReply();
    store.dispatch(personalDataActions.changeAdditionalPhonesRequest({phone: fresh, ...reply}));
    store.dispatch(personalDataActions.changeAdditionalPhonesRequest({phone: fresh, ...reply}));
    await flushPromises();
    expect(changeAdditionalPhones).toHaveBeenCalledTimes(1);
    expect(reply.onSuccess.mock.calls).toEqual([[2]]);
  });

  // `left` is what the server lists after the attempt, and it outweighs the response to the
  // deletion. The first and third rows lose the same response, yet only the empty list counts as
  // success. A client error also counts as success once the number is gone.
  test.each([
    {
      name: 'a deleted phone number disappears even if the response was lost',
      remove: mockLostResponse(),
      left: [],
      isGone: true,
    },
    {
      name: 'a phone number that was already deleted disappears',
      remove: mockClientError(),
      left: [],
      isGone: true,
    },
    {
      name: 'a phone number that the server has not deleted stays',
      remove: mockLostResponse(),
      left: stored,
      isGone: false,
    },
  ])('$name', async ({remove, left, isGone}) => {
    const getUserAdditionalPhones = list(...left);
    getUserAdditionalPhones.mockImplementationOnce(list(...stored));
    const {store} = start({getUserAdditionalPhones, deleteAdditionalPhone: remove});
    const reply = createReply();
    store.dispatch(personalDataActions.requestUserAdditionalPhones(1));
    await flushPromises();
    store.dispatch(personalDataActions.requestDeleteUserAdditionalPhone({phoneId: 1, ...reply}));
    await flushPromises();
    expect(reply.onSuccess).toHaveBeenCalledTimes(isGone ? 1 : 0);
    expect(store.getState().personalData.phones.data).toEqual(left);
  });

  // The second read never resolves, so the deletion happens while a load is pending. The expected
  // list comes from the third read only: a worker that waited for the pending load, or kept it as
  // the latest one, would never show id 2.
  test('the list of phone numbers reloads if a number is deleted while the list loads', async () => {
    const getUserAdditionalPhones = list({...fresh, id: 2});
    getUserAdditionalPhones
      .mockImplementationOnce(list(...stored))
      .mockImplementationOnce(() => new Promise(() => undefined));
    const {store} = start({getUserAdditionalPhones, deleteAdditionalPhone: mockSuccess()});
    store.dispatch(personalDataActions.requestUserAdditionalPhones(1));
    await flushPromises();
    store.dispatch(personalDataActions.requestUserAdditionalPhones(1));
    store.dispatch(personalDataActions.requestDeleteUserAdditionalPhone({phoneId: 1}));
    await flushPromises();
    expect(store.getState().personalData.phones.data).toEqual([{...fresh, id: 2}]);
  });

  // The deletion and the addition start without a flush between them. The addition must wait and
  // then read the list, which is empty by now, so it sends `{0: fresh}`. Built from the loaded
  // list it would send the deleted number under key 0 and the new one under key 1, and so restore
  // the first.
  test('changes of phone numbers are sent one after another, so that deleted numbers do not reappear', async () => {
    const changeAdditionalPhones = mockSuccess([{...fresh, id: 2}]);
    const getUserAdditionalPhones = list();
    getUserAdditionalPhones.mockImplementationOnce(list(...stored));
    const {store} = start({
      getUserAdditionalPhones,
      deleteAdditionalPhone: mockSuccess(),
      changeAdditionalPhones,
    });
    store.dispatch(personalDataActions.requestUserAdditionalPhones(1));
    await flushPromises();
    store.dispatch(personalDataActions.requestDeleteUserAdditionalPhone({phoneId: 1}));
    store.dispatch(personalDataActions.changeAdditionalPhonesRequest({phone: fresh}));
    await flushPromises();
    expect(changeAdditionalPhones.mock.calls).toEqual([[{0: fresh}]]);
  });
});

// Two flags are needed because 401 splits the outcomes: the form hears of a failure, since the
// account still exists, while the user is signed out all the same. With 200 and 500 both flags
// agree.
test.each([
  {
    name: 'deleting the account signs the user out',
    status: 200,
    isDeleted: true,
    isSignedOut: true,
  },
  {
    name: 'if the session ends before the account is deleted, the user is signed out, but the account stays',
    status: 401,
    isDeleted: false,
    isSignedOut: true,
  },
  {
    name: 'if deleting the account fails, the user stays signed in',
    status: 500,
    isDeleted: false,
    isSignedOut: false,
  },
])('$name', async ({status, isDeleted, isSignedOut}) => {
  const {store, types} = start({
    removeUser: async () => ({ok: status === 200, status}) as ApiResponse<never>,
  });
  const reply = createReply();
  store.dispatch(personalDataActions.removeUserRequest({comment: 'Не нужен', ...reply}));
  await flushPromises();
  expect(reply.onSuccess).toHaveBeenCalledTimes(isDeleted ? 1 : 0);
  expect(reply.onFailure).toHaveBeenCalledTimes(isDeleted ? 0 : 1);
  expect(types().includes('LOGOUT')).toBe(isSignedOut);
});

describe('sign-ups', () => {
  const user = {name: 'Анна', email: 'a@b.example', password: 'secret'};

  test('a sign-up creates an account only after the form was validated, and then signs the user in', async () => {
    const signUp = jest.fn(mockSuccess({id: 5, name: 'Анна'}));
    const api = {signUp, getCurrentUser: mockSuccess({isWholesalePricePriority: false})};
    // The first store stops at validation. `signUp` is shared with the second store, so the check
    // that it was not called has to stand before the second run.
    const refusal = start({...api, validateSignUp: refusedFields({email: 'Занят'})}, undefined);
    const reply = createReply();
    refusal.store.dispatch(userActions.signUpValidatedRequest({user, ...reply}));
    await flushPromises();
    expect(reply.onFailure).toHaveBeenCalledWith({email: 'Занят'}, undefined);
    expect(signUp).not.toHaveBeenCalled();

    const {store, getUser} = start({...api, validateSignUp: mockSuccess()}, undefined);
    store.dispatch(userActions.signUpValidatedRequest({user, ...reply}));
    await flushPromises();
    // Neither mocked response contains `person_type`, so the value 1 has to be filled in on the
    // client after the sign-up.
    expect(getUser()).toMatchObject({id: 5, person_type: 1});
    // `reply` also served the refused attempt, so a count of one covers both runs: no success from
    // the first and a single one from the second.
    expect(reply.onSuccess).toHaveBeenCalledTimes(1);
  });

  type Refusal = {name: string; refusals: Record<string, string>; errors: object; captcha?: string};
  // A refusal of a captcha field is not shown as a form error. It is removed from `errors` and
  // turned into the second argument of `onFailure`. Two captcha fields still give the one value
  // 'yandex'. As soon as a normal field such as `phone` is refused, its message goes out alone and
  // `captcha` stays undefined.
  test.each<Refusal>([
    {
      name: 'asks for a captcha if all other fields are correct',
      refusals: {yandexCaptchaResponse: ''},
      errors: {},
      captcha: 'yandex',
    },
    {
      name: 'asks for a single captcha if the server accepts two kinds',
      refusals: {g_recaptcha_response: 'x', yandexCaptchaResponse: 'x'},
      errors: {},
      captcha: 'yandex',
    },
    {
      name: 'shows other errors before it asks for a captcha',
      refusals: {g_recaptcha_response: 'x', phone: 'Занят'},
      errors: {phone: 'Занят'},
    },
  ])('a sign-up $name', async ({refusals, errors, captcha}) => {
    const {store} = start({validateSignUp: refusedFields(refusals)}, undefined);
    const reply = createReply();
    store.dispatch(userActions.signUpValidatedRequest({user, ...reply}));
    await flushPromises();
    expect(reply.onFailure).toHaveBeenCalledWith(errors, captcha);
  });
});

describe('counterparties', () => {
  // `description` holds the tax number here: the tests below expect it as `inn` in the order.
  const company = {
    id: 7,
    type: 'legalEntity' as const,
    name: 'ООО «Ромашка»',
    description: '6600000001',
    isSelected: true,
  };
  /**
   * Returns the order after several responses. Each value says whether the company is active in
   * that response.
   */
  const getOrderAfter = async (responses: boolean[], registered: {ogrn: string}[] = []) => {
    // Shared by the mock and the loop below, which assigns to this variable instead of declaring
    // its own. The mock reads it on each call, so `[true, false]` gives one response with the
    // company active and then one without.
    let isSelected = false;
    const {store} = start({
      getActiveCounterparty: () => mockSuccess({items: [{...company, isSelected}]})(),
      getLegalEntities: mockSuccess({items: registered}),
    });
    // Plays the part of the company from the last order. The value '3' lets a test see whether
    // this proposal was kept, replaced or cleared.
    store.dispatch(draftUpdateActions.proposeOrderData({legalEntity: {inn: '3'}}));
    for (isSelected of responses) {
      store.dispatch(userActions.getActiveCounterpartyRequest());
      await flushPromises();
    }
    return orderSelector(store.getState());
  };

  test.each([
    {when: 'added', action: counterpartyActions.addCounterpartyRequest({inn: '3', name: 'Лён'})},
    {when: 'deleted', action: counterpartyActions.deleteCounterpartyRequest({id: 7})},
  ])(
    'the list of counterparties reloads if one is $when while the list loads',
    async ({action}) => {
      const latest = [{id: 9, name: 'Лён'}];
      const getCounterpartiesList = mockSuccess({items: latest});
      const before = mockSuccess({items: [{id: 7, name: company.name}]});
      // The first read answers only after a flush of its own, with the outdated list. This keeps
      // it pending while the action runs, and the old list with id 7 arrives late. It must not
      // replace `latest`, hence the two flushes before the assertion.
      getCounterpartiesList.mockImplementationOnce(() => flushPromises().then(before));
      const {store} = start({
        getCounterpartiesList,
        addCounterparty: mockSuccess({id: 9}),
        deleteCounterparty: mockSuccess(),
      });
      store.dispatch(counterpartyActions.getCounterpartiesListRequest(1));
      store.dispatch(action);
      await flushPromises();
      await flushPromises();
      expect(store.getState().counterparties.managed.data?.items).toEqual(latest);
    },
  );

  test('the active counterparty is set in the order, and in a cookie for the website', async () => {
    expect(await getOrderAfter([true])).toMatchObject({
      legalEntity: {name: company.name, inn: company.description, isCustomCounterparty: true},
      person_type: 2,
    });
    expect(cookies.set).toHaveBeenCalledWith(expect.any(String), {
      name: 'selectedCounterpartyId',
      value: '7',
    });
  });

  // The register entry has an `ogrn` but no name. The order must combine both sources, since
  // taking the entry as a whole would lose the name from the counterparty.
  test('if the company register returns no name, the order keeps the company name that is already known', async () => {
    const known = {ogrn: '1026600000001'};
    const legalEntity = {name: company.name, ...known};
    expect(await getOrderAfter([true], [known])).toMatchObject({legalEntity});
  });

  test('if no counterparty was ever active, the order keeps the company from the last order', async () => {
    expect(await getOrderAfter([false])).toMatchObject({legalEntity: {inn: '3'}});
  });

  // Differs from the previous test in the response before the inactive one. Once a company has
  // been active, its loss clears `legalEntity` and sets `person_type` to 1; the proposal with
  // `inn` '3' does not come back either.
  test('if no counterparty is active any more, the order is for a private person again', async () => {
    const order = await getOrderAfter([true, false]);
    expect([order.legalEntity, order.person_type]).toEqual([undefined, 1]);
    expect(cookies.remove).toHaveBeenCalledWith(expect.any(String), 'selectedCounterpartyId');
  });

  test.each([
    {said: 'another company', order: {legalEntity: {inn: '5'}, person_type: 2}},
    {said: 'a private person', order: {person_type: 1}},
  ])(
    'if the user selects $said in the checkout, this choice stays until they switch to another counterparty',
    async ({order}) => {
      const {store} = start({
        getActiveCounterparty: mockSuccess({items: [company]}),
        getLegalEntities: mockSuccess({items: []}),
        setUserActiveCounterparty: mockSuccess({id: company.id}),
        getCurrentUser: mockSuccess({}),
      });
      const getOrder = () => orderSelector(store.getState());
      // The user chooses while the active counterparty is loading. Then it loads again.
      store.dispatch(userActions.getActiveCounterpartyRequest());
      // The choice is made after the request has started and before its response arrives. Both
      // responses name `company` as active, so they would overwrite the order if a load counted as
      // a switch. Only the explicit selection further down may do that.
      store.dispatch(orderDraftActions.createOrderData({person_type: 1}));
      store.dispatch(orderDraftActions.updateOrderData(order));
      await flushPromises();
      store.dispatch(userActions.getActiveCounterpartyRequest());
      await flushPromises();
      expect(getOrder()).toMatchObject(order);

      store.dispatch(userActions.setUserActiveCounterparty(company.id));
      await flushPromises();
      await flushPromises();
      expect(getOrder()).toMatchObject({legalEntity: {inn: company.description}, person_type: 2});
    },
  );

  test.each([
    {
      when: 'the user switches to another counterparty',
      action: userActions.setUserActiveCounterparty(8),
      inn: '6600000002',
    },
    {
      when: 'the user adds a counterparty',
      action: counterpartyActions.addCounterpartyRequest({inn: '6600000003', name: 'ООО «Лён»'}),
      inn: '6600000003',
    },
    {
      when: 'the user deletes the active counterparty',
      action: counterpartyActions.deleteCounterpartyRequest({id: 7}),
    },
    {
      when: 'the app restarts',
      action: userActions.getActiveCounterpartyRequest(),
      isNew: true,
      inn: company.description,
    },
  ])(
    'if $when, the order has the right counterparty even before the counterparties reload',
    async ({action, isNew, inn}) => {
      const {store} = start({
        // This request never finishes, so the expected order can come only from data that is
        // already in the store or in the action. For an added company the `inn` must be taken from
        // the request, because the response contains nothing but id 9.
        getActiveCounterparty: () => new Promise<never>(() => undefined),
        setUserActiveCounterparty: mockSuccess(),
        addCounterparty: mockSuccess({id: 9}),
        deleteCounterparty: mockSuccess(),
        getCurrentUser: mockSuccess({}),
      });
      const items = [company, {...company, id: 8, description: '6600000002', isSelected: false}];
      store.dispatch(userActions.getActiveCounterpartySuccess(company, {items}));
      // After a restart the counterparties are known but the order has no company yet, so this
      // step is skipped. In the other rows the order starts with company 7, which the action then
      // has to replace or remove.
      if (!isNew) {
        const order = {legalEntity: {inn: company.description}, person_type: 2};
        store.dispatch(draftUpdateActions.updateOrderData(order));
      }
      store.dispatch(action);
      await flushPromises();
      await flushPromises();
      const {legalEntity, person_type} = orderSelector(store.getState());
      // A missing `inn` in a row means that no company may remain, and the expected `person_type`
      // follows from it: 2 with a company, 1 without.
      expect([legalEntity?.inn, person_type]).toEqual([inn, inn ? 2 : 1]);
    },
  );

  // Company 7 is active at first, the server accepts 8 and refuses 9. The refusal must lead back
  // to 8, the last accepted choice. Going back to the state from before both clicks would give 7
  // and its `inn` '6600000001'.
  test('if a user quickly selects two counterparties and the server rejects the second, the first stays active', async () => {
    const items = [company, {...company, id: 8, description: '6600000002', isSelected: false}];
    const {store} = start({
      getCurrentUser: mockSuccess({}),
      setUserActiveCounterparty: (_userId, id) =>
        id === 8 ? mockSuccess({id})() : mockClientError()(),
    });
    store.dispatch(userActions.getActiveCounterpartySuccess(company, {items}));
    store.dispatch(userActions.setUserActiveCounterparty(8));
    store.dispatch(userActions.setUserActiveCounterparty(9));
    await flushPromises();
    await flushPromises();
    expect(orderSelector(store.getState()).legalEntity?.inn).toBe('6600000002');
  });

  // Returns a number so that a doubled reload is noticed as well as a missing one. `api` is spread
  // last, which lets a row replace the default answer that `company` is active.
  const countCartReloads = async (action: UnknownAction, api: object) => {
    const {store, types} = start({
      getActiveCounterparty: mockSuccess({items: [company]}),
      getCurrentUser: mockSuccess({}),
      ...api,
    });
    store.dispatch(userActions.getActiveCounterpartySuccess(company, {items: [company]}));
    store.dispatch(action);
    await flushPromises();
    await flushPromises();
    return types().filter(type => type === 'CART_REQUEST').length;
  };
  const selection = userActions.setUserActiveCounterparty(company.id);
  const deletion = counterpartyActions.deleteCounterpartyRequest(company);
  const noCompanies = mockSuccess({items: []});

  // In the rows without a clear success, a second read confirms the change. For a lost selection
  // it is the default answer of `countCartReloads`, where `company` is selected. For a deletion it
  // is the empty list, even if the server answered with a client error.
  test.each([
    {
      change: 'a counterparty is selected',
      action: selection,
      api: {setUserActiveCounterparty: mockSuccess({id: 7})},
    },
    {
      change: 'a counterparty is selected, but the response is lost',
      action: selection,
      api: {setUserActiveCounterparty: mockLostResponse()},
    },
    {
      change: 'the active counterparty is deleted',
      action: deletion,
      api: {deleteCounterparty: mockSuccess()},
    },
    {
      change: 'the active counterparty is deleted, but the response is lost',
      action: deletion,
      api: {deleteCounterparty: mockLostResponse(), getCounterpartiesList: noCompanies},
    },
    {
      change: 'an earlier attempt has already deleted the active counterparty',
      action: deletion,
      api: {deleteCounterparty: mockClientError(), getCounterpartiesList: noCompanies},
    },
  ])('the cart reloads if $change', async ({action, api}) => {
    expect(await countCartReloads(action, api)).toBe(1);
  });

  // The counterpart of the table above: the same lost responses, but the reads now show the old
  // state, with the company not selected or still in the list. Nothing has changed on the server,
  // so the cart must stay as it is.
  test.each([
    {
      change: 'the server rejects the selection of a counterparty',
      action: selection,
      api: {setUserActiveCounterparty: mockClientError()},
    },
    {
      change: 'the selection of a counterparty never reaches the server',
      action: selection,
      api: {
        setUserActiveCounterparty: mockLostResponse(),
        getActiveCounterparty: mockSuccess({items: [{...company, isSelected: false}]}),
      },
    },
    {
      change: 'the deletion of a counterparty never reaches the server',
      action: deletion,
      api: {
        deleteCounterparty: mockLostResponse(),
        getCounterpartiesList: mockSuccess({items: [{id: company.id}]}),
      },
    },
  ])('the cart does not reload if $change', async ({action, api}) => {
    expect(await countCartReloads(action, api)).toBe(0);
  });
});

test('if saving the age confirmation fails, the confirmation is undone', async () => {
  const {store, getUser} = start({setIsMature: mockClientError()}, {...buyer, is_mature: 0});
  store.dispatch(userActions.setIsMatureRequest(1));
  // Checked before any flush, because the confirmation has to show at once, without waiting for
  // the server. The later check expects the value from before the request, 0, after the refusal.
  expect(getUser()?.is_mature).toBe(1);
  await flushPromises();
  expect(getUser()?.is_mature).toBe(0);
});
