import {reportCaughtError} from 'App/analytics/reportCaughtError';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {setInstance} from 'App/navigation/navigationHandle';
import {type CustomRequest, stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {customRequestBindings} from './customRequests';
import {mockClientError, mockSuccess, startTestStore} from './testStore';

jest.mock('App/analytics/reportCaughtError');

const start = (api: Partial<Api>) => startTestStore(api, ...customRequestBindings);
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const {domainName, baseName} = Constants;

test('custom requests are sent one after another, even if one is added during the pause between them', async () => {
  const customGetRequest = mockSuccess({});
  const {store} = start({customGetRequest});
  const sent = () => customGetRequest.mock.calls.map(([url]) => String(url).slice(-1));
  for (const name of ['a', 'b', 'c']) {
    store.dispatch(stuffActions.customRequest(`/${name}`, {}, {fetchingName: name}));
  }
  await pass(0);
  expect(sent()).toEqual(['a']);
  expect(store.getState().stuff.customRequestFetching).toEqual({a: false, b: true, c: true});
  await pass(300);
  store.dispatch(stuffActions.customRequest('/d'));
  await pass(200);
  expect(sent()).toEqual(['a', 'b']);
  await pass(1500);
  expect(sent()).toEqual(['a', 'b', 'c', 'd']);
  expect(store.getState().stuff).toMatchObject({customFetching: false, requestQueue: []});
});

test('if the callback of a custom request throws, the error is reported, and the next request is sent', async () => {
  const customGetRequest = mockSuccess({});
  const {store} = start({customGetRequest});
  const fail = () => {
    throw new Error('callback');
  };
  store.dispatch(stuffActions.customRequest('/a', {}, {}, {successFunction: {function: fail}}));
  store.dispatch(stuffActions.customRequest('/b'));
  await pass(500);
  expect(customGetRequest).toHaveBeenCalledTimes(2);
  expect(reportCaughtError).toHaveBeenCalledWith(new Error('callback'), 'CUSTOM_REQUEST_ACTION');
});

test('after a sign-out, the response to a pending custom request is ignored, and the next request is sent', async () => {
  const customGetRequest = jest.fn(async () => {
    await new Promise(resolve => setTimeout(resolve, 100));
    return {ok: true as const, status: 200, data: {}};
  });
  const {store, types} = start({customGetRequest});
  store.dispatch(stuffActions.customRequest('/orders', {}, {action: 'TAKE_ORDERS'}));
  store.dispatch(userActions.logoutSuccess());
  store.dispatch(stuffActions.customRequest('/offers', {}, {action: 'TAKE_OFFERS'}));
  await pass(1000);
  expect(types()).not.toContain('TAKE_ORDERS');
  expect(types()).toContain('TAKE_OFFERS');
});

test.each([
  {
    name: 'a custom request for a path is sent to the current server',
    uri: '/api/v4/list/',
    address: `${domainName}/api/v4/list/`,
  },
  {
    name: 'a custom request for a URL of the marketplace is sent to that URL',
    uri: `https://api.${baseName}/list/`,
    address: `https://api.${baseName}/list/`,
  },
  // URLs in server blocks must never send the user's cookies to another host.
  {
    name: 'a custom request for a URL of another host is sent to the current server instead',
    uri: `https://evil.example/?.${baseName}`,
    address: `${domainName}/https://evil.example/?.${baseName}`,
  },
  {
    name: 'a custom request for a path that starts with a dot is sent to the current server',
    uri: '.evil.example/list/',
    address: `${domainName}/.evil.example/list/`,
  },
  {
    name: 'a custom request for a path that starts with @ is sent to the current server',
    uri: '@evil.example/',
    address: `${domainName}/@evil.example/`,
  },
])('$name', async ({uri, address}) => {
  const customGetRequest = mockSuccess({});
  start({customGetRequest}).store.dispatch(
    stuffActions.customRequest(uri, {queryType: 'GET', page: 2}),
  );
  await pass(0);
  expect(customGetRequest).toHaveBeenCalledWith(address, {page: 2});
});

const body = {items: [1], total: 1};
test.each<{name: string; params: CustomRequest['params']; result: unknown}>([
  {
    name: 'after a custom GET request, the follow-up action and the callback get only the items of the response',
    params: {},
    result: [1],
  },
  {
    name: 'after a custom POST request, the follow-up action and the callback get the whole response',
    params: {queryType: 'POST'},
    result: body,
  },
  {
    name: '`dataPath` selects the part of the response that the follow-up action and the callback get',
    params: {dataPath: 'status'},
    result: 200,
  },
])('$name', async ({params, result}) => {
  const {store, actions} = start({
    customGetRequest: mockSuccess(body),
    customPostRequest: mockSuccess(body),
  });
  const successFunction = {function: jest.fn(), params: 'mine'};
  store.dispatch(
    stuffActions.customRequest(
      '/a',
      params,
      {action: 'TAKE', params: {key: 1}},
      {
        successFunction,
        successActions: [{action: 'FIRST', params: {id: 1}}, {action: 'SECOND'}],
        successAction: 'IGNORED',
      },
    ),
  );
  await pass(0);
  expect(actions.slice(2, -1)).toEqual([
    {type: 'TAKE', data: result, key: 1},
    {type: 'FIRST', id: 1},
    {type: 'SECOND'},
  ]);
  expect(successFunction.function).toHaveBeenCalledWith(result, 'mine');
});

test('if the user has left the page, a custom request opens no screen, but its other follow-up actions still run', async () => {
  const getCurrentRoute = jest.fn(() => ({key: 'a'}));
  setInstance({getCurrentRoute} as never);
  const {store, types} = start({customGetRequest: mockSuccess({})});
  const successActions = [{action: 'CART_REQUEST'}, {action: 'NAVIGATE_ACTION'}];
  // The second request waits in the queue.
  for (const uri of ['/a', '/b']) {
    store.dispatch(stuffActions.customRequest(uri, {}, {}, {successActions}));
  }
  await pass(0);
  getCurrentRoute.mockReturnValue({key: 'b'});
  await pass(1000);
  setInstance();
  const followed = types().filter(type => successActions.some(({action}) => action === type));
  expect(followed).toEqual(['CART_REQUEST', 'NAVIGATE_ACTION', 'CART_REQUEST']);
});

test('if a custom request fails, only its failure action is dispatched', async () => {
  const {store, actions} = start({customDeleteRequest: mockClientError()});
  store.dispatch(
    stuffActions.customRequest(
      '/a',
      {queryType: 'DELETE'},
      {action: 'TAKE'},
      {
        successAction: 'DONE',
        failedAction: 'FAILED',
        failedParams: {id: 1},
      },
    ),
  );
  await pass(0);
  expect(actions.slice(2)).toEqual([
    {type: 'FAILED', id: 1, data: null},
    {type: 'CUSTOM_REQUEST_SUCCESS'},
  ]);
});
