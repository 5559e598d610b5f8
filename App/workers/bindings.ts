import {reportCrash} from 'App/analytics/reportCrash';
import type {Api} from 'App/api/Api';
import {getFormErrors} from 'App/helpers/server/errors';
import type {FormReply} from 'App/store/formReply';
import {isSignOut} from 'App/store/signOut';
import {type Buffer, buffers} from 'redux-saga';
import {
  actionChannel,
  all,
  call,
  cancel,
  debounce,
  fork,
  race,
  take,
  takeEvery,
  takeLatest,
  takeLeading,
} from 'typed-redux-saga';

type Creator = {(...args: never[]): {type: string}; type: string};
/** A generator, or a plain function where there is nothing to wait for. */
type Worker<C extends Creator> = (api: Api, action: ReturnType<C>) => unknown;
/** Runs as long as the app; `types` names the actions that have a worker by it. */
export type Binding = {(api: Api): Generator; types: readonly string[]};

const bind = (types: readonly string[], run: (api: Api) => Generator): Binding =>
  Object.assign(run, {types});

/** Runs a worker for one action. What it throws is reported and ends it alone. */
export function* contained<Action extends {type: string}>(
  worker: (api: Api, action: Action) => unknown,
  api: Api,
  action: Action,
) {
  try {
    yield* call(worker, api, action);
  } catch (error) {
    reportCrash(error, action.type);
  }
}

/** A new action ends the work for the one before it. */
export const latest = <C extends Creator>(creator: C, worker: Worker<C>): Binding =>
  bind([creator.type], function* (api) {
    yield* takeLatest(creator.type, (action: ReturnType<C>) => contained(worker, api, action));
  });

/** As `latest`, but only an action with the same key ends the work: one list doesn't stop another. */
export const latestPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  bind([creator.type], function* (api) {
    yield* takeEvery(creator.type, function* (action: ReturnType<C>) {
      const isNext = (next: {type: string}) =>
        next.type === creator.type && getKey(next as ReturnType<C>) === getKey(action);
      yield* race([call(contained, worker, api, action), take(isNext)]);
    });
  });

/** What comes while the work is under way is dropped: a second press sends nothing. */
export const leading = <C extends Creator>(creator: C, worker: Worker<C>): Binding =>
  bind([creator.type], function* (api) {
    yield* takeLeading(creator.type, (action: ReturnType<C>) => contained(worker, api, action));
  });

/** As `leading`, but only the work for the same key is in the way: two texts can be liked at once. */
export const leadingPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  bind([creator.type], function* (api) {
    const underWay = new Set<unknown>();
    yield* takeEvery(creator.type, function* (action: ReturnType<C>) {
      const key = getKey(action);
      if (!underWay.has(key)) {
        underWay.add(key);
        yield* contained(worker, api, action);
        underWay.delete(key);
      }
    });
  });

type FormCreator = {(...args: never[]): {type: string} & FormReply<never>; type: string};

/**
 * A form that was sent. The form itself sends nothing more until it hears what became of it, so it is
 * told in any case: also when the worker broke, or ended with the user's session.
 */
export const submitted = <C extends FormCreator>(creator: C, worker: Worker<C>): Binding =>
  bind([creator.type], function* (api) {
    yield* takeEvery(creator.type, function* (action: ReturnType<C>) {
      const {onSuccess, onFailure} = action;
      let isAnswered = false;
      const once =
        <Args extends unknown[]>(reply?: (...args: Args) => void) =>
        (...args: Args) => {
          if (!isAnswered) {
            isAnswered = true;
            reply?.(...args);
          }
        };
      const replies = {onSuccess: once(onSuccess), onFailure: once(onFailure)};
      try {
        yield* contained(worker, api, {...action, ...replies});
      } finally {
        replies.onFailure(getFormErrors());
      }
    });
  });

/** Each action is worked on, side by side. */
export const every = <C extends Creator>(creator: C, worker: Worker<C>): Binding =>
  bind([creator.type], function* (api) {
    yield* takeEvery(creator.type, (action: ReturnType<C>) => contained(worker, api, action));
  });

/** Works once for a burst of actions, so long after the last of them. */
export const debounced = <C extends Creator>(
  milliseconds: number,
  creator: C,
  worker: Worker<C>,
): Binding =>
  bind([creator.type], function* (api) {
    yield* debounce(milliseconds, creator.type, (action: ReturnType<C>) =>
      contained(worker, api, action),
    );
  });

/** Works on one action after the other; `whenIdle` follows the last one that waits. */
export const queued = <C extends Creator>(
  creator: C,
  worker: Worker<C>,
  whenIdle?: Worker<C>,
): Binding =>
  bind([creator.type], function* (api) {
    const waiting: Buffer<ReturnType<C>> = buffers.expanding();
    const channel = yield* actionChannel(creator.type, waiting);
    try {
      while (true) {
        const action = yield* take(channel);
        yield* contained(worker, api, action);
        if (whenIdle && waiting.isEmpty()) {
          yield* contained(whenIdle, api, action);
        }
      }
    } finally {
      channel.close();
    }
  });

/** A worker that takes the actions of these creators itself. */
export const watcher = (creators: Creator[], watch: (api: Api) => Generator): Binding =>
  bind(
    creators.map(({type}) => type),
    function* (api) {
      yield* fork(watch, api);
    },
  );

/** Runs bindings side by side: what breaks one leaves the others alone. */
export const joined = (bindings: Binding[]): Binding =>
  bind(
    bindings.flatMap(({types}) => types),
    function* (api) {
      yield* all(
        bindings.map(binding => call(contained, binding, api, {type: binding.types.join()})),
      );
    },
  );

/** What these workers do for a user ends when he signs out: no answer reaches the next one. Then they start anew. */
export const ofUser = (...bindings: Binding[]): Binding => {
  const work = joined(bindings);
  return bind(work.types, function* (api) {
    while (true) {
      const task = yield* fork(work, api);
      yield* take(isSignOut);
      yield* cancel(task);
    }
  });
};

/**
 * Workers whose module loads with the first action that needs one of them:
 * `const gift = loaded(() => import('./gift'))`, then `latest(giftActions.…, gift('getStatGifts'))`.
 * What didn't load is asked for once more, and again with the next action.
 */
export const loaded =
  <Module extends Record<string, unknown>>(load: () => Promise<Module>) =>
  <Name extends keyof Module>(name: Name): Module[Name] =>
    function* (api: Api, action: {type: string}) {
      const module = yield* call(() => load().catch(load));
      yield* call(module[name] as Worker<Creator>, api, action);
    } as unknown as Module[Name];
