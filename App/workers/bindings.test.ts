import {reportCaughtError} from 'App/analytics/reportCaughtError';
import {Api} from 'App/api/Api';
import {createActions} from 'App/store/actions';
import {rootReducer} from 'App/store/rootReducer';
import {applyMiddleware, createStore} from 'redux';
import createSagaMiddleware from 'redux-saga';
import {delay} from 'typed-redux-saga';
import {
  type Binding,
  cancelOnSignOut,
  combineBindings,
  debounced,
  every,
  latest,
  latestPer,
  latestSubmitted,
  lazyWorkers,
  leading,
  leadingPer,
  sequential,
} from './bindings';

jest.mock('App/analytics/reportCaughtError');

const {work} = createActions({work: (name: string) => ({name})});
const done: string[] = [];

function* worker(_api: Api, {name}: ReturnType<typeof work>) {
  yield* delay(5);
  if (name === 'broken') {
    throw new Error(name);
  }
  done.push(name);
}

const signOut = {type: 'LOGOUT_SUCCESS'};

/**
 * Dispatches `work` for each name, and all other actions as they are. Afterwards dispatches `work`
 * for "later", to check that the binding still starts sagas.
 */
const run = async (binding: Binding, dispatched: (string | {type: string})[]) => {
  done.length = 0;
  const workers = createSagaMiddleware();
  const store = createStore(rootReducer, applyMiddleware(workers));
  workers.run(combineBindings([binding]).run, Api);
  for (const one of dispatched) {
    store.dispatch(typeof one === 'string' ? work(one) : one);
  }
  await jest.advanceTimersByTimeAsync(60);
  store.dispatch(work('later'));
  await jest.advanceTimersByTimeAsync(60);
  return done;
};

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

describe('bindings', () => {
  test.each([
    {
      name: 'with `latest`, a new action cancels the running saga',
      binding: latest(work, worker),
      expected: ['b', 'later'],
    },
    {
      name: 'with `latestPer`, a new action cancels only the running saga with the same key',
      binding: latestPer(work, ({name}) => name.length, worker),
      names: ['a', 'long', 'b'],
      expected: ['long', 'b', 'later'],
    },
    {
      name: 'with `latestSubmitted`, a new submission of a form cancels the previous one',
      binding: latestSubmitted(work, worker),
      expected: ['b', 'later'],
    },
    {
      name: 'with `leading`, further actions are ignored while the saga runs',
      binding: leading(work, worker),
      expected: ['a', 'later'],
    },
    {
      name: 'with `leadingPer`, only further actions with the key of a running saga are ignored',
      binding: leadingPer(work, ({name}) => name.length, worker),
      names: ['a', 'long', 'b'],
      expected: ['a', 'long', 'later'],
    },
    {
      name: '`every` runs a saga for each action',
      binding: every(work, worker),
      expected: ['a', 'b', 'later'],
    },
    {
      name: '`debounced` runs a saga only for the last action of a burst',
      binding: debounced(10, work, worker),
      expected: ['b', 'later'],
    },
    {
      name: '`cancelOnSignOut` cancels its running sagas at a sign-out, but still starts sagas for later actions',
      binding: cancelOnSignOut(sequential([work, worker]), every(work, worker)),
      names: ['a', 'b', signOut, 'c'],
      expected: ['c', 'c', 'later', 'later'],
    },
    {
      name: 'a nested `cancelOnSignOut` also starts sagas for actions after a sign-out',
      binding: cancelOnSignOut(cancelOnSignOut(every(work, worker))),
      names: ['a', signOut, 'b'],
      expected: ['b', 'later'],
    },
    {
      name: '`sequential` runs the sagas in the order of their actions',
      binding: sequential([work, worker]),
      expected: ['a', 'b', 'later'],
    },
  ])('$name', async ({binding, names = ['a', 'b'], expected}) => {
    expect(await run(binding, names)).toEqual(expected);
  });

  test('an action whose type is the name of a built-in property ("constructor") starts no saga', async () => {
    expect(await run(every(work, worker), [{type: 'constructor'}])).toEqual(['later']);
  });

  test.each([
    {name: 'latest', binding: latest(work, worker)},
    {name: 'every', binding: every(work, worker)},
    {name: 'sequential', binding: sequential([work, worker])},
  ])('`$name` reports a saga that throws, and still runs the next one', async ({binding}) => {
    expect(await run(binding, ['broken'])).toEqual(['later']);
    expect(reportCaughtError).toHaveBeenCalledWith(new Error('broken'), 'WORK');
  });

  test.each([
    {
      name: 'a lazily loaded saga runs as soon as its module has loaded',
      failures: 0,
      expected: ['a', 'later'],
    },
    {
      name: 'if the module of a lazily loaded saga fails to load, it is requested again',
      failures: 1,
      expected: ['a', 'later'],
    },
    {
      name: 'if the module of a lazily loaded saga fails to load twice, the failure action is dispatched',
      failures: 2,
      expected: ['failed a', 'later'],
    },
  ])('$name', async ({failures, expected}) => {
    const load = jest.fn(async () => ({worker}));
    for (let i = 0; i < failures; i++) {
      load.mockRejectedValueOnce(new Error('offline'));
    }
    const lazyWorker = lazyWorkers(load)('worker', ({name}) => {
      done.push(`failed ${name}`);
      return {type: 'FAILED'};
    });
    expect(await run(every(work, lazyWorker), ['a'])).toEqual(expected);
  });

  test('if a lazily loaded saga throws, its failure action is dispatched', async () => {
    const toFailure = jest.fn(() => ({type: 'FAILED'}));
    await run(every(work, lazyWorkers(async () => ({worker}))('worker', toFailure)), ['broken']);
    expect(toFailure.mock.calls).toEqual([[work('broken')]]);
    expect(reportCaughtError).toHaveBeenCalledWith(new Error('broken'), 'WORK');
  });
});
