import type {NavigationHandle} from 'App/navigation/navigationHandle';
import {setInstance} from 'App/navigation/navigationHandle';
import {createActions} from 'App/store/actions';
import {stuffActions} from 'App/store/stuff';
import {call} from 'typed-redux-saga';
import {every, lazyWorkers} from './bindings';
import {retryInBackground} from './retryInBackground';
import {mockClientError, mockServerError, mockSuccess, startTestStore} from './testStore';
import type {ReadOnlyApi} from './withRetries';

const {ask} = createActions({ask: (id: number) => ({id})});
/** Slightly longer than all attempts of one series: 1 + 2 + 4 + 8 + 16 + 32 seconds. */
const MINUTE = 64_000;

function* worker(api: ReadOnlyApi, {id}: ReturnType<typeof ask>) {
  yield* call(api.getBanners, id, 1, 1, '');
}

/** Sets the open pages. The last one is visible. */
const showPages = (...keys: string[]) =>
  setInstance({
    getCurrentRoute: () => ({key: keys.at(-1), name: keys.at(-1)}),
    getRootState: () => ({routes: keys.map(key => ({key, name: key}))}),
  } as unknown as NavigationHandle);

const start = (
  getBanners = mockServerError(),
  ...[settings]: [Parameters<typeof retryInBackground>[1]?]
) => {
  const {store} = startTestStore({getBanners}, every(ask, retryInBackground(worker, settings)));
  const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);
  return {
    pass,
    dispatch: store.dispatch,
    show: async (...keys: string[]) => {
      showPages(...keys);
      store.dispatch(stuffActions.pageShown());
      await pass(0);
    },
    /** Returns the number of requests since `count` was last called. */
    count: () => {
      const {length} = getBanners.mock.calls;
      getBanners.mockClear();
      return length;
    },
  };
};

beforeEach(() => {
  jest.useFakeTimers();
  showPages('Catalog');
});
afterEach(() => {
  jest.useRealTimers();
  setInstance(undefined);
});

test('a failed background request is repeated for a minute, and again when the user returns to the app', async () => {
  const {dispatch, pass, count} = start();
  dispatch(ask(1));
  await pass(10 * MINUTE);
  expect(count()).toBe(7);
  dispatch(stuffActions.appReturned());
  await pass(10 * MINUTE);
  expect(count()).toBe(7);
});

test.each([
  {what: 'the server has rejected it', getBanners: mockClientError()},
  {
    what: 'its page shows the error',
    getBanners: mockServerError(),
    settings: {screenWithError: 'Catalog' as const},
  },
])('a failed background request is not repeated if $what', async ({getBanners, settings}) => {
  const {dispatch, pass, count} = start(getBanners, settings);
  dispatch(ask(1));
  await pass(MINUTE);
  expect(count()).toBe(1);
});

test('when background requests fail, identical requests are repeated as one, but different requests separately', async () => {
  const {dispatch, pass, count} = start();
  for (const id of [1, 1, 1, 2]) {
    dispatch(ask(id));
  }
  await pass(900);
  expect(count()).toBe(4);
  await pass(MINUTE);
  expect(count()).toBe(12);
});

test('a failed background request is repeated only while a page that needs it is visible', async () => {
  const {dispatch, pass, count, show} = start();
  dispatch(ask(1));
  await show('Catalog', 'item');
  dispatch(ask(2));
  await pass(MINUTE);
  expect(count()).toBe(8);
  await show('Catalog');
  expect(count()).toBe(1);
  await pass(MINUTE);
  expect(count()).toBe(5);
  await show('Catalog', 'reviews');
  dispatch(ask(1));
  await pass(0);
  count();
  await show('Catalog');
  await pass(10 * MINUTE);
  expect(count()).toBeGreaterThan(0);
});

test('if the user closes a page that shows the error of a failed request, the request is repeated for the page underneath', async () => {
  const {dispatch, pass, count, show} = start(mockServerError(), {screenWithError: 'Story'});
  dispatch(ask(1));
  await show('Catalog', 'Story');
  dispatch(ask(1));
  await pass(MINUTE);
  expect(count()).toBe(2);
  await show('Catalog');
  expect(count()).toBe(1);
});

test('if a page opens again after a long outage, its failed request is repeated for another minute', async () => {
  const {dispatch, pass, count, show} = start();
  for (const page of ['item', 'same item']) {
    await show('Catalog', page);
    dispatch(ask(1));
    await pass(10 * MINUTE);
    expect(count()).toBe(7);
    await show('Catalog');
  }
});

test('if the module of a lazily loaded saga fails to load, the saga is repeated in the background', async () => {
  const getBanners = mockSuccess({});
  const load = jest.fn(async () => ({worker}));
  load.mockRejectedValueOnce(new Error('lost')).mockRejectedValueOnce(new Error('lost'));
  const {store} = startTestStore(
    {getBanners},
    every(ask, retryInBackground(lazyWorkers(load)('worker'))),
  );
  store.dispatch(ask(1));
  await jest.advanceTimersByTimeAsync(MINUTE);
  expect(getBanners).toHaveBeenCalledTimes(1);
});
