import type {Api} from 'App/api/Api';
import {AppConfig} from 'App/config/AppConfig';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from './userBindings';

const mockCookies: string[] = [];
jest.mock('App/platform/cookies', () => ({
  cookies: {
    get: async () => ({ivu: {name: 'ivu', value: 'visitor'}}),
    set: async (_url: string, cookie: {name: string; value: string}) =>
      mockCookies.push(`${cookie.name}=${cookie.value}`),
    clear: async () => {
      mockCookies.length = 0;
    },
  },
}));

const reply = () => ({onSuccess: jest.fn(), onFailure: jest.fn()});
const start = (api: Partial<Api>) => startTestStore(api, ...userBindings).store;

test("signing in on a web page replaces the previous user's cookies and loads the new user", async () => {
  mockCookies.push('old=1');
  const checkSberCreditLimit = mockSuccess({limit: 1000});
  const user = {
    id: 7,
    settlement_id: 7,
    settlement: {id: 7, name: 'Омск'},
    sberbank_auth: {token: 'bank'},
  };
  const {dispatch, getState} = start({
    checkSberCreditLimit,
    getUser: mockSuccess({items: [user]}),
    getCurrentUser: mockSuccess({isWholesalePricePriority: false}),
  });
  const replies = reply();
  dispatch(userActions.webSessionRequest({clientId: 'sberid', identity: 'a=b', ...replies}));
  await flushPromises();
  expect(mockCookies).toEqual(['ivu=visitor', `${AppConfig.idenitityCookie}=a=b`]);
  expect(getState().user).toMatchObject({user: {id: 7}, socialUser: {type: 'sber'}});
  expect(checkSberCreditLimit).toHaveBeenCalledWith('bank');
  expect(replies.onSuccess).toHaveBeenCalledTimes(1);
});

test.each([
  {
    name: 'if nobody has signed in on the website, the sign-in in the app fails, too',
    users: [],
    isAccepted: false,
  },
  {
    name: 'a guest who has signed in on the website is signed in to the app, too',
    users: [{id: 7}],
    isAccepted: true,
  },
  {
    name: 'the bank sign-in of a signed-in user fails if the website does not know their bank account',
    currentUser: {id: 7},
    users: [{id: 7}],
    isAccepted: false,
  },
  {
    name: 'the bank sign-in of a signed-in user succeeds if the website knows their bank account',
    currentUser: {id: 7},
    users: [{id: 7, sberbank_auth: {token: 'bank'}}],
    isAccepted: true,
  },
])('$name', async ({currentUser, users, isAccepted}) => {
  const getActiveCounterparty = mockClientError();
  const {dispatch} = start({
    getActiveCounterparty,
    getUser: mockSuccess({items: users}),
    getCurrentUser: mockSuccess({}),
    checkSberCreditLimit: mockSuccess(),
  });
  if (currentUser) {
    dispatch(userActions.userSuccess(currentUser));
  }
  mockCookies.push('kept=1');
  const {onSuccess, onFailure} = reply();
  dispatch(userActions.webSessionRequest({clientId: 'sberid', onSuccess, onFailure}));
  await flushPromises();
  expect([onSuccess, onFailure].map(({mock}) => mock.calls.length)).toEqual(
    isAccepted ? [1, 0] : [0, 1],
  );
  expect(mockCookies).toContain('kept=1');
  // A user who was already signed in keeps their active counterparty.
  expect(getActiveCounterparty).toHaveBeenCalledTimes(isAccepted && !currentUser ? 1 : 0);
});

test('after a user has signed in with their bank, their credit limit loads', async () => {
  const checkSberCreditLimit = mockSuccess({success: true, limit: 1000});
  const {dispatch, getState} = start({
    loginWithSocialNW: mockSuccess({user_id: 7}),
    getUser: mockSuccess({items: [{id: 7, sberbank_auth: {token: 'bank'}}]}),
    getCurrentUser: mockSuccess({}),
    checkSberCreditLimit,
  });
  const networks = [{id: 10, const: 'sberid'}];
  dispatch(stuffActions.getSocialNetworksSuccess(networks));
  dispatch(userActions.socialNWLoginRequest({sourceId: 10, user: null, ...reply()}));
  await flushPromises();
  expect(getState().user.sberCreditLimit?.limit).toBe(1000);
});

test('if the profile from a social network fails to load, the profile from the previous network is removed', async () => {
  const {dispatch, getState} = start({getUserFromSocialNW: mockClientError()});
  dispatch(userActions.socialUserSuccess({id: 'of another'}));
  const replies = reply();
  dispatch(userActions.socialUserRequest({socialNWKey: 'mailru', token: 'key', ...replies}));
  await flushPromises();
  expect(getState().user.socialUser).toBeNull();
  expect(replies.onFailure).toHaveBeenCalledTimes(1);
});
