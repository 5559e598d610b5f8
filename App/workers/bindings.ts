import {reportCaughtError} from 'App/analytics/reportCaughtError';
import type {Api} from 'App/api/Api';
import {loadDeferredStore} from 'App/helpers/deferredStore';
import {getFormErrors} from 'App/helpers/server/errors';
import {type IsHere, rememberPage} from 'App/navigation/rememberPage';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {isSignOut} from 'App/store/signOut';
import {buffers, type Task} from 'redux-saga';
import {actionChannel, call, cancel, debounce, fork, put, race, take} from 'typed-redux-saga';
import {hidePreviousFailure} from './showFailure';

type Action = {type: string};
export type Creator = {(...args: never[]): Action; type: string};
/**
 * Saga, or a plain function if it doesn't have to wait. `isHere` returns whether the user is still
 * on the page that was visible when the saga started. Only then may the saga open another page.
 */
export type Worker<C extends Creator> = (
  api: Api,
  action: ReturnType<C>,
  isHere: IsHere,
) => unknown;

/** Starts or cancels sagas for an action, without waiting for them. */
type Handle = (action: Action) => Generator;
/** Connects action types to their sagas. Created by the functions below, such as `latest`. */
export type Binding = {types: readonly string[]} & (
  | {handle: (api: Api) => Handle}
  /** Long-running saga that takes the actions itself. */
  | {run: (api: Api) => Generator}
);

const running = (types: readonly string[], run: (api: Api) => Generator) => ({types, run});
const handling = <C extends Creator>(
  {type}: C,
  handle: (api: Api) => (action: ReturnType<C>) => Generator,
): Binding => ({types: [type], handle: handle as (api: Api) => Handle});

/** Runs a saga for one action. If it throws, the error is reported and only this saga ends. */
export function* runSafely<Action extends {type: string}>(
  worker: (api: Api, action: Action, isHere: IsHere) => unknown,
  api: Api,
  action: Action,
) {
  const isHere = rememberPage();
  try {
    yield* hidePreviousFailure(action);
    yield* call(worker, api, action, isHere);
  } catch (error) {
    reportCaughtError(error, action.type);
  }
}

/** Running sagas by their key. */
type Work = Map<unknown, Task>;

function* start<C extends Creator>(
  {pending, key}: {pending: Work; key: unknown},
  ...work: [Worker<C>, Api, ReturnType<C>]
) {
  // Remove the sagas that have ended, so that the map doesn't grow forever.
  for (const [otherKey, task] of pending) {
    if (!task.isRunning()) {
      pending.delete(otherKey);
    }
  }
  pending.set(key, yield* fork(runSafely, ...work));
}

/**
 * Like `latest`, but cancels only the saga with the same key. For example, lists don't cancel each
 * other's requests.
 */
export const latestPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  handling(creator, api => {
    const pending: Work = new Map();
    return function* (action) {
      const key = getKey(action);
      const before = pending.get(key);
      if (before) {
        yield* cancel(before);
      }
      yield* start({pending, key}, worker, api, action);
    };
  });

/**
 * Like `leading`, but ignores an action only while a saga with the same key runs. For example, two
 * reviews can be liked at once.
 */
export const leadingPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  handling(creator, api => {
    const pending: Work = new Map();
    return function* (action) {
      const key = getKey(action);
      if (!pending.get(key)?.isRunning()) {
        yield* start({pending, key}, worker, api, action);
      }
    };
  });

const sameForAll = () => undefined;

/** Cancels the running saga when the action is dispatched again. */
export const latest = <C extends Creator>(creator: C, worker: Worker<C>) =>
  latestPer(creator, sameForAll, worker);

/** Ignores further actions while the saga runs, for example a second press. */
export const leading = <C extends Creator>(creator: C, worker: Worker<C>) =>
  leadingPer(creator, sameForAll, worker);

/** Runs a saga for every action, in parallel. */
export const every = <C extends Creator>(creator: C, worker: Worker<C>): Binding =>
  handling(
    creator,
    api =>
      function* (action) {
        yield* fork(runSafely, worker, api, action);
      },
  );

type FormCreator = {(...args: never[]): {type: string} & FormCallbacks<never>; type: string};

/** Wraps the callbacks of a form, so that only the first call of any of them has an effect. */
const answerOnce = ({onSuccess, onFailure, onSuperseded}: FormCallbacks<never>) => {
  let isAnswered = false;
  const once =
    <Args extends unknown[]>(callback?: (...args: Args) => void) =>
    (...args: Args) => {
      if (!isAnswered) {
        isAnswered = true;
        callback?.(...args);
      }
    };
  return {
    onSuccess: once(onSuccess),
    onFailure: once(onFailure),
    onSuperseded: once(onSuperseded),
  };
};

/**
 * Makes sure that a form always gets a result, even if the saga throws or a sign-out cancels it.
 * Otherwise the form couldn't be sent again. Actions without callbacks stay unchanged.
 */
export const withFormCallbacks = <C extends Creator>(worker: Worker<C>): Worker<C> =>
  function* (api, action) {
    const callbacks: FormCallbacks<never> = action;
    if (!callbacks.onSuccess && !callbacks.onFailure) {
      yield* runSafely(worker, api, action);
      return;
    }
    const answer = answerOnce(callbacks);
    try {
      yield* runSafely(worker, api, {...action, ...answer});
    } finally {
      // The saga may have ended without a result. If the form already has one, this call does
      // nothing.
      answer.onFailure(getFormErrors());
    }
  };

/** Binding for forms. Always calls `onSuccess` or `onFailure`. */
export const submitted = <C extends FormCreator>(creator: C, worker: Worker<C>): Binding =>
  every(creator, withFormCallbacks(worker));

/**
 * Like `submitted`, but a new submission cancels the previous one and calls only its
 * `onSuperseded`. Forms must handle this callback, as `useSubmit` does.
 */
export const latestSubmitted = <C extends FormCreator>(creator: C, worker: Worker<C>): Binding =>
  submitted(creator, function* (api, action, isHere) {
    const {next} = yield* race({done: call(worker, api, action, isHere), next: take(creator.type)});
    if (next) {
      action.onSuperseded?.();
    }
  });

/**
 * Runs the saga only for the last action of a burst, once no other has followed for `milliseconds`.
 */
export const debounced = <C extends Creator>(
  milliseconds: number,
  creator: C,
  worker: Worker<C>,
): Binding =>
  running([creator.type], function* (api) {
    yield* debounce(milliseconds, creator.type, (action: ReturnType<C>) =>
      runSafely(worker, api, action),
    );
  });

type Pair<C extends Creator> = readonly [creator: C, worker: Worker<C>];

/**
 * Runs sagas one after another, for changes that must not overtake each other. For example, the
 * user may remove something and immediately add it again. Actions of a second pair share the queue.
 */
export const sequential = <First extends Creator, Second extends Creator = First>(
  ...pairs: [Pair<First>, Pair<Second>?]
): Binding => {
  const workers = new Map<string, Worker<Creator>>();
  for (const [creator, worker] of pairs.filter(pair => pair !== undefined)) {
    workers.set(creator.type, worker as Worker<Creator>);
  }
  const types = [...workers.keys()];
  return running(types, function* (api) {
    const channel = yield* actionChannel<Action>(types, buffers.expanding());
    try {
      while (true) {
        const action = yield* take(channel);
        yield* runSafely(workers.get(action.type) as Worker<Creator>, api, action);
      }
    } finally {
      channel.close();
    }
  });
};

/** Binding for a saga that takes the actions of these creators itself. */
export const watcher = (creators: Creator[], watch: (api: Api) => Generator) =>
  running(
    creators.map(({type}) => type),
    watch,
  );

function* handleActions(handlers: ReadonlyMap<string, Handle[]>) {
  while (true) {
    const action = yield* take(({type}: Action) => handlers.has(type));
    for (const handle of handlers.get(action.type) ?? []) {
      try {
        yield* handle(action);
      } catch (error) {
        reportCaughtError(error, action.type);
      }
    }
  }
}

/** Runs bindings in parallel. An error in one of them doesn't affect the others. */
export const combineBindings = (bindings: Binding[]) =>
  running(
    bindings.flatMap(({types}) => types),
    function* (api) {
      // Use a `Map`, because servers can send action types, too. In a plain object, the type
      // "constructor" would find a built-in function.
      const handlers = new Map<string, Handle[]>();
      for (const binding of bindings) {
        const {types} = binding;
        if ('run' in binding) {
          // The joined types identify the binding in error reports.
          yield* fork(runSafely, binding.run, api, {type: types.join()});
        } else {
          for (const type of types) {
            handlers.set(type, [...(handlers.get(type) ?? []), binding.handle(api)]);
          }
        }
      }
      // Use one loop for all bindings. With a separate watcher for each binding, the startup took
      // 5% longer.
      yield* handleActions(handlers);
    },
  );

/**
 * Cancels these sagas when the user signs out, so that no response reaches the next user. Then
 * starts them again. The sagas don't have to check whether their user is still signed in.
 */
export const cancelOnSignOut = (...bindings: Binding[]) => {
  const {types, run} = combineBindings(bindings);
  return running(types, function* (api) {
    while (true) {
      const task = yield* fork(run, api);
      yield* take(isSignOut);
      yield* cancel(task);
    }
  });
};

type ActionFor<Worked> = Worked extends (api: Api, action: infer Given, isHere: IsHere) => unknown
  ? Given
  : never;

/** The file that contains a saga, or the slices that the saga may use, failed to load. */
export class NotLoadedError extends Error {}

const failToLoad = (reason: unknown) => {
  throw new NotLoadedError(String(reason));
};

/**
 * Loads a file with sagas, and the lazily loaded slices that these sagas may use. If the file fails
 * to load, it is requested once more.
 */
const loadSagas = <Module>(load: () => Promise<Module>): Promise<Module> =>
  Promise.all([load().catch(load), loadDeferredStore()]).then(([module]) => module, failToLoad);

/**
 * Sagas whose module loads with the first action that needs one of them:
 * `const gift = lazyWorkers(() => import('./gift'))`, then
 * `latest(giftActions.…, gift('getStatGifts'))`.
 * A module that fails to load is requested once more, and again with the next action. If it doesn't
 * load or the saga throws, the action from `toFailure` is dispatched, so that a waiting page shows
 * an error.
 */
export const lazyWorkers =
  <Module extends Record<string, unknown>>(load: () => Promise<Module>) =>
  <Name extends keyof Module>(
    name: Name,
    toFailure?: (action: ActionFor<Module[Name]>) => Action,
  ): Module[Name] =>
    function* (api: Api, action: ActionFor<Module[Name]> & Action, isHere: IsHere) {
      try {
        const module = yield* call(loadSagas<Module>, load);
        yield* call(module[name] as Worker<Creator>, api, action, isHere);
      } catch (error) {
        if (toFailure) {
          yield* put(toFailure(action));
        }
        throw error;
      }
    } as unknown as Module[Name];
