import {Api} from 'App/api/Api';
import {ApiClientWrapped} from 'App/api/ApiClientWrapped';
import {stuffActions} from 'App/store/stuff';
import {delay} from 'es-toolkit/promise/delay';
import {mockClientError, mockServerError, mockSuccess, startTestStore} from './testStore';
import {withRetries} from './withRetries';

const start = (name: string, method: ReturnType<typeof mockServerError>) => {
  const {api, binding} = withRetries({[name]: method} as unknown as Api);
  const {store} = startTestStore({}, binding);
  return {
    dispatch: store.dispatch,
    /** Returns the number of requests, and whether the call has succeeded. */
    ask: async () => {
      method.mockClear();
      const response = (api as unknown as Record<string, typeof method>)[name]?.();
      await jest.advanceTimersByTimeAsync(5000);
      return [method.mock.calls.length, (await response)?.ok];
    },
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  {
    name: 'getCart',
    what: 'a request is repeated after a short failure',
    method: mockSuccess<never>().mockImplementationOnce(mockServerError()),
    result: [2, true],
  },
  {
    name: 'getCart',
    what: 'if a request keeps failing, the failure is reported after three attempts',
    method: mockServerError(),
    result: [3, false],
  },
  {
    name: 'getCart',
    what: 'a request that the server rejects is not repeated',
    method: mockClientError(),
    result: [1, false],
  },
  {
    name: 'createOrder',
    what: 'an order is sent only once, even after a failure',
    method: mockServerError(),
    result: [1, false],
  },
  {
    name: 'getPinCode',
    what: 'a confirmation code is requested only once, even after a failure',
    method: mockServerError(),
    result: [1, false],
  },
])('$what ($name)', async ({name, method, result}) => {
  expect(await start(name, method).ask()).toEqual(result);
});

test('a request is also repeated if the server error arrives only after several seconds', async () => {
  const method = mockSuccess<never>().mockImplementationOnce(async () => {
    await delay(3000);
    return mockServerError()();
  });
  expect(await start('getCart', method).ask()).toEqual([2, true]);
});

test('during an outage, each further API call is tried only once, until a call succeeds or a minute has passed', async () => {
  const method = mockServerError();
  const {ask} = start('getCart', method);
  expect([await ask(), await ask()]).toEqual([
    [3, false],
    [1, false],
  ]);
  method.mockImplementationOnce(mockSuccess<never>());
  expect([await ask(), await ask()]).toEqual([
    [1, true],
    [3, false],
  ]);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await ask()).toEqual([3, false]);
});

test('without a connection, a failed request is not repeated', async () => {
  const {ask, dispatch} = start('getCart', mockServerError());
  dispatch(stuffActions.saveConnectionStatus(false));
  expect(await ask()).toEqual([1, false]);
  dispatch(stuffActions.saveConnectionStatus(true));
  expect(await ask()).toEqual([3, false]);
});

test('an API method named `get…` or `check…` is repeated only if it uses GET or is known to change nothing', () => {
  const send = jest
    .spyOn(ApiClientWrapped.prototype, 'send')
    .mockResolvedValue({ok: true, status: 200});
  const {api} = withRetries(Api);
  const names = (Object.keys(Api) as (keyof Api)[]).filter(
    name => /^(get|check)/.test(name) && api[name] !== Api[name],
  );
  const isGet = (name: keyof Api) => {
    // One of the methods needs the name of a provider.
    (Api[name] as (...args: string[]) => unknown)('yandex', '', '');
    return send.mock.lastCall?.[0]().verb === 'get';
  };
  // If a new method appears here, add it to this list, or to `NOT_READING` if it changes something.
  expect(names.filter(name => !isGet(name))).toEqual([
    'getCartNotices',
    'getPaymentCards',
    'checkSberCreditLimit',
    'getFullAddressSuggestions',
    'getRouteForLinks',
    'getItemsDelivery',
    'getItemsFromPhoto',
  ]);
});
