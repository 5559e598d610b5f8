import {reportCrash} from 'App/analytics/reportCrash';
import type {Api} from 'App/api/Api';
import {loadDeferredStore} from 'App/helpers/deferredStore';
import {getFormErrors} from 'App/helpers/server/errors';
import {type IsHere, rememberPage} from 'App/navigation/rememberPage';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {isSignOut} from 'App/store/signOut';
import {buffers, type Task} from 'redux-saga';
import {actionChannel, call, cancel, debounce, fork, put, race, take} from 'typed-redux-saga';
import {beginAttempt} from './showFailure';

type Action = {type: string};
export type Creator = {(...args: never[]): Action; type: string};
/**
 * A generator, or a plain function where there is nothing to wait for. `isHere` tells whether the buyer is still on the page
 * that was in sight when the work began: only there its answer leads on.
 */
export type Worker<C extends Creator> = (
  api: Api,
  action: ReturnType<C>,
  isHere: IsHere,
) => unknown;

/** Starts or stops work for an action, and is done with it at once. */
type Answer = (action: Action) => Generator;
/** `types` names the actions that have a worker by it. */
export type Binding = {types: readonly string[]} & (
  | {answer: (api: Api) => Answer}
  /** Takes its actions itself, for as long as the app runs. */
  | {run: (api: Api) => Generator}
);

const running = (types: readonly string[], run: (api: Api) => Generator) => ({types, run});
const answering = <C extends Creator>(
  {type}: C,
  answer: (api: Api) => (action: ReturnType<C>) => Generator,
): Binding => ({types: [type], answer: answer as (api: Api) => Answer});

/** Runs a worker for one action. What it throws is reported and ends it alone. */
export function* runSafely<Action extends {type: string}>(
  worker: (api: Api, action: Action, isHere: IsHere) => unknown,
  api: Api,
  action: Action,
) {
  const isHere = rememberPage();
  try {
    yield* beginAttempt(action);
    yield* call(worker, api, action, isHere);
  } catch (error) {
    reportCrash(error, action.type);
  }
}

/** What is under way, by its key. */
type Work = Map<unknown, Task>;

function* start<C extends Creator>(
  {pending, key}: {pending: Work; key: unknown},
  ...work: [Worker<C>, Api, ReturnType<C>]
) {
  for (const [known, task] of pending) {
    if (!task.isRunning()) {
      pending.delete(known);
    }
  }
  pending.set(key, yield* fork(runSafely, ...work));
}

/** As `latest`, but only an action with the same key ends the work: one list doesn't stop another. */
export const latestPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  answering(creator, api => {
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

/** As `leading`, but only the work for the same key is in the way: two texts can be liked at once. */
export const leadingPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  answering(creator, api => {
    const pending: Work = new Map();
    return function* (action) {
      const key = getKey(action);
      if (!pending.get(key)?.isRunning()) {
        yield* start({pending, key}, worker, api, action);
      }
    };
  });

const sameForAll = () => undefined;

/** A new action ends the work for the one before it. */
export const latest = <C extends Creator>(creator: C, worker: Worker<C>) =>
  latestPer(creator, sameForAll, worker);

/** What comes while the work is under way is dropped: a second press sends nothing. */
export const leading = <C extends Creator>(creator: C, worker: Worker<C>) =>
  leadingPer(creator, sameForAll, worker);

/** Each action is worked on, side by side. */
export const every = <C extends Creator>(creator: C, worker: Worker<C>): Binding =>
  answering(
    creator,
    api =>
      function* (action) {
        yield* fork(runSafely, worker, api, action);
      },
  );

type FormCreator = {(...args: never[]): {type: string} & FormCallbacks<never>; type: string};

/**
 * Tells a form what became of it in any case, also when the worker broke, or ended with the user's session:
 * it sends nothing more until it hears of it. An action that nobody sent to hear of it stays as it is.
 */
export const withFormCallbacks = <C extends Creator>(worker: Worker<C>): Worker<C> =>
  function* (api, action) {
    const {onSuccess, onFailure, onSuperseded}: FormCallbacks<never> = action;
    if (!onSuccess && !onFailure) {
      yield* runSafely(worker, api, action);
      return;
    }
    let isAnswered = false;
    const once =
      <Args extends unknown[]>(reply?: (...args: Args) => void) =>
      (...args: Args) => {
        if (!isAnswered) {
          isAnswered = true;
          reply?.(...args);
        }
      };
    const replies = {
      onSuccess: once(onSuccess),
      onFailure: once(onFailure),
      onSuperseded: once(onSuperseded),
    };
    try {
      yield* runSafely(worker, api, {...action, ...replies});
    } finally {
      replies.onFailure(getFormErrors());
    }
  };

/** A form that was sent. */
export const submitted = <C extends FormCreator>(creator: C, worker: Worker<C>): Binding =>
  every(creator, withFormCallbacks(worker));

/**
 * As `submitted`, for what holds only as it was sent last: that ends the work for the one before it, whose sender has to
 * listen for `onSuperseded`, as `useSubmit` does.
 */
export const latestSubmitted = <C extends FormCreator>(creator: C, worker: Worker<C>): Binding =>
  submitted(creator, function* (api, action, isHere) {
    const {next} = yield* race({done: call(worker, api, action, isHere), next: take(creator.type)});
    if (next) {
      action.onSuperseded?.();
    }
  });

/** Works once for a burst of actions, so long after the last of them. */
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

/** Works on one action after the other, for those that must not overtake each other: what was taken back may be wanted again at once. */
export const sequential = <First extends Creator, Second extends Creator = First>(
  ...pairs: [Pair<First>, Pair<Second>?]
): Binding => {
  const workers = new Map(
    pairs.flatMap(pair => (pair ? [[pair[0].type, pair[1] as Worker<Creator>]] : [])),
  );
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

/** A worker that takes the actions of these creators itself. */
export const watcher = (creators: Creator[], watch: (api: Api) => Generator) =>
  running(
    creators.map(({type}) => type),
    watch,
  );

/** Runs bindings side by side: what breaks one leaves the others alone. */
export const combineBindings = (bindings: Binding[]) =>
  running(
    bindings.flatMap(({types}) => types),
    function* (api) {
      // Servers name types too: a plain object would know "constructor".
      const answers = new Map<string, Answer[]>();
      for (const binding of bindings) {
        const {types} = binding;
        if ('run' in binding) {
          yield* fork(runSafely, binding.run, api, {type: types.join()});
        } else {
          for (const type of types) {
            answers.set(type, [...(answers.get(type) ?? []), binding.answer(api)]);
          }
        }
      }
      // One loop for all: with a watcher for each, the start took a twentieth longer.
      while (true) {
        const action = yield* take(({type}: Action) => answers.has(type));
        for (const answer of answers.get(action.type) ?? []) {
          try {
            yield* answer(action);
          } catch (error) {
            reportCrash(error, action.type);
          }
        }
      }
    },
  );

/** What these workers do for a user ends when he signs out: no answer reaches the next one. Then they start anew. */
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

/** A worker's own file didn't come. */
export class NotLoadedError extends Error {}

const failToLoad = (reason: unknown) => {
  throw new NotLoadedError(String(reason));
};

/**
 * Workers whose module loads with the first action that needs one of them:
 * `const gift = lazyWorkers(() => import('./gift'))`, then `latest(giftActions.…, gift('getStatGifts'))`.
 * What didn't load is asked for once more, and again with the next action. A page that waits for the answer
 * hears by `toFailure` of what didn't load, or broke, as if the server had refused.
 */
export const lazyWorkers =
  <Module extends Record<string, unknown>>(load: () => Promise<Module>) =>
  <Name extends keyof Module>(
    name: Name,
    toFailure?: (action: ActionFor<Module[Name]>) => Action,
  ): Module[Name] =>
    function* (api: Api, action: ActionFor<Module[Name]> & Action, isHere: IsHere) {
      try {
        const [module] = yield* call(() =>
          Promise.all([load().catch(load), loadDeferredStore()]).catch(failToLoad),
        );
        yield* call(module[name] as Worker<Creator>, api, action, isHere);
      } catch (error) {
        if (toFailure) {
          yield* put(toFailure(action));
        }
        throw error;
      }
    } as unknown as Module[Name];
