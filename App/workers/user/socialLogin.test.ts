import type {Api} from 'App/api/Api';
import {AppConfig} from 'App/config/AppConfig';
import {userActions} from 'App/store/user';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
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

test("goes on in a web page's session, without the cookies of whoever was there before", async () => {
  mockCookies.push('old=1');
  const checkSberCreditLimit = answer({limit: 1000});
  const user = {
    id: 7,
    settlement_id: 7,
    settlement: {id: 7, name: 'Омск'},
    sberbank_auth: {token: 'bank'},
  };
  const {dispatch, getState} = start({
    checkSberCreditLimit,
    getUser: answer({items: [user]}),
    getCurrentUser: answer({isWholesalePricePriority: false}),
  });
  const replies = reply();
  dispatch(userActions.webSessionRequest({clientId: 'sberid', identity: 'a=b', ...replies}));
  await settle();
  expect(mockCookies).toEqual(['ivu=visitor', `${AppConfig.idenitityCookie}=a=b`]);
  expect(getState().user).toMatchObject({user: {id: 7}, socialUser: {type: 'sber'}});
  expect(checkSberCreditLimit).toHaveBeenCalledWith('bank');
  expect(replies.onSuccess).toHaveBeenCalledTimes(1);
});

test("a provider's profile that doesn't come leaves none of another provider", async () => {
  const {dispatch, getState} = start({getUserFromSocialNW: refuse()});
  dispatch(userActions.socialUserSuccess({id: 'of another'}));
  const replies = reply();
  dispatch(userActions.socialUserRequest({socialNWKey: 'mailru', token: 'key', ...replies}));
  await settle();
  expect(getState().user.socialUser).toBeNull();
  expect(replies.onFailure).toHaveBeenCalledTimes(1);
});
