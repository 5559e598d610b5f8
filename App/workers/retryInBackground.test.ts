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
const MINUTE = 64_000;

function* worker(api: ReadOnlyApi, {id}: ReturnType<typeof ask>) {
  yield* call(api.getBanners, id, 1, 1, '');
}

/** Opens pages one over the other, or closes them. */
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
    /** How often the server was asked since the last look. */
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

test('what fails is asked for again for a minute, and once more when the buyer returns', async () => {
  const {dispatch, pass, count} = start();
  dispatch(ask(1));
  await pass(10 * MINUTE);
  expect(count()).toBe(7);
  dispatch(stuffActions.appReturned());
  await pass(10 * MINUTE);
  expect(count()).toBe(7);
});

test.each([
  {what: 'refused', getBanners: mockClientError()},
  {what: 'told on its page', getBanners: mockServerError(), settings: {toldOn: 'Catalog' as const}},
])('what is $what is left alone', async ({getBanners, settings}) => {
  const {dispatch, pass, count} = start(getBanners, settings);
  dispatch(ask(1));
  await pass(MINUTE);
  expect(count()).toBe(1);
});

test('however often a question was asked, it is repeated once; another one has its own repeat', async () => {
  const {dispatch, pass, count} = start();
  for (const id of [1, 1, 1, 2]) {
    dispatch(ask(id));
  }
  await pass(900);
  expect(count()).toBe(4);
  await pass(MINUTE);
  expect(count()).toBe(12);
});

test('a page that is covered waits, and a closed one asks no more, unless another still wants to know', async () => {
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

test('what a page tells of itself still comes for the one below, which only misses it', async () => {
  const {dispatch, pass, count, show} = start(mockServerError(), {toldOn: 'Story'});
  dispatch(ask(1));
  await show('Catalog', 'Story');
  dispatch(ask(1));
  await pass(MINUTE);
  expect(count()).toBe(2);
  await show('Catalog');
  expect(count()).toBe(1);
});

test('a page that is opened again after a long outage begins anew', async () => {
  const {dispatch, pass, count, show} = start();
  for (const page of ['item', 'same item']) {
    await show('Catalog', page);
    dispatch(ask(1));
    await pass(10 * MINUTE);
    expect(count()).toBe(7);
    await show('Catalog');
  }
});

test('a worker whose file did not load is asked again, too', async () => {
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
