import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {UserRecord} from 'App/api/records/user';
import {setInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {userActions} from 'App/store/user';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {watchSession} from './endedSession';
import {userBindings} from './userBindings';

const refuse = (baseURL?: string) => async (): Promise<ApiResponse<never>> => ({
  ok: false,
  status: 401,
  problem: 'CLIENT_ERROR',
  config: {url: '/', baseURL, method: 'get'},
});

const start = (methods: object, users: UserRecord[]) => {
  const getUser = jest.fn(mockSuccess({items: users}));
  const {api, binding} = watchSession(methods as unknown as Api);
  const app = startTestStore({getUser, getCurrentUser: mockSuccess({})}, ...userBindings, binding);
  app.store.dispatch(userActions.userSuccess({id: 1}));
  return {...app, api, getUser};
};

test('several 401 responses at once end the session and notify the user only once', async () => {
  const {api, getUser, store, types} = start({getCart: refuse(), getClaimList: refuse()}, []);
  await Promise.all([api.getCart(), api.getClaimList(), api.getCart()]);
  await flushPromises();
  await flushPromises();
  expect(getUser).toHaveBeenCalledTimes(1);
  expect(types().filter(type => type === 'LOGOUT')).toHaveLength(1);
  expect(types().filter(type => type === 'SHOW_SNACKBAR')).toHaveLength(1);
  expect(store.getState().user.user).toBeNull();
});

test.each([
  {
    name: 'repeated 401 responses to the same API method cause only one check of the session',
    method: refuse('https://api.tavimart.ru/api/v3'),
    checks: 1,
  },
  {
    name: '401 responses from another company cause no check of the session',
    method: refuse('https://bank.ru'),
    checks: 0,
  },
])('$name', async ({method, checks}) => {
  const {api, getUser, store} = start({getCart: method}, [{id: 1}]);
  for (let attempt = 0; attempt < 3; attempt++) {
    await api.getCart();
    await flushPromises();
  }
  expect(getUser).toHaveBeenCalledTimes(checks);
  expect(store.getState().user.user?.id).toBe(1);
});

test('if a signed-in user gets the profile page of a guest, the app checks the session', async () => {
  const {api, getUser} = start({getUserProfileData: mockSuccess([{component: 'EmptyData'}])}, []);
  await api.getUserProfileData();
  await flushPromises();
  expect(getUser).toHaveBeenCalled();
});

test.each([
  {
    who: 'the same user gets their unfinished order back',
    next: userActions.userSuccess({id: 1}),
    comment: 'Звоните',
  },
  {
    who: 'another user starts with an empty order',
    next: userActions.userSuccess({id: 2}),
    comment: undefined,
  },
  {
    who: 'a new user starts with an empty order',
    next: userActions.signUpSuccess({id: 3}),
    comment: undefined,
  },
  {
    who: 'a guest starts with an empty order',
    next: orderDraftActions.createOrderData({}),
    comment: undefined,
  },
])('after a lost session, $who', ({next, comment}) => {
  const {store} = startTestStore({});
  store.dispatch(orderDraftActions.updateOrderData({contact_name: 'Анна', comment: 'Звоните'}));
  store.dispatch(userActions.sessionLost(1));
  expect(orderSelector(store.getState())).toEqual({});
  store.dispatch(next);
  expect(orderSelector(store.getState()).comment).toBe(comment);
});

const stack = (...routes: object[]) => ({type: 'stack', index: routes.length - 1, routes});
const page = (key: string, state?: object) => ({key, name: key, state});

const FIRST_PAGES = ['Main', 'home', 'Catalog', 'cart', 'Cart'];

test.each([
  {
    who: 'the same user gets the open pages back',
    next: userActions.userSuccess({id: 1}),
    open: ['Main', 'home', 'Catalog', 'ItemView', 'cart', 'Cart', 'Chat'],
  },
  {
    who: 'another user sees only the first page of each tab',
    next: userActions.userSuccess({id: 2}),
    open: FIRST_PAGES,
  },
  {
    who: 'a new user sees only the first page of each tab',
    next: userActions.signUpSuccess({id: 3}),
    open: FIRST_PAGES,
  },
])('after a lost session, $who', async ({next, open}) => {
  const home = page('home', stack(page('Catalog'), page('ItemView')));
  const tabs = {type: 'tab', index: 1, routes: [home, page('cart', stack(page('Cart')))]};
  const before = [page('Main', tabs), page('Chat')];
  let pages: object = stack(...before);
  setInstance({
    getCurrentRoute: () => undefined,
    getRootState: () => pages,
    resetRoot: (next: object) => {
      pages = next;
    },
  } as never);
  const {store} = start({}, []);
  store.dispatch(userActions.sessionLost(1));
  await flushPromises();
  pages = stack(...before, page('Login'));
  store.dispatch(next);
  await flushPromises();
  setInstance();
  expect(JSON.stringify(pages).match(/(?<="key":")\w+/g)).toEqual([...open, 'Login']);
  expect(pages).toMatchObject({index: open === FIRST_PAGES ? 1 : 2});
});
