import {reportCrash} from 'App/analytics/reportCrash';
import type {Api} from 'App/api/Api';
import {type Buffer, buffers} from 'redux-saga';
import {
  actionChannel,
  call,
  debounce,
  fork,
  race,
  take,
  takeEvery,
  takeLatest,
} from 'typed-redux-saga';

type Creator = {(...args: never[]): {type: string}; type: string};
/** A generator, or a plain function where there is nothing to wait for. */
type Worker<C extends Creator> = (api: Api, action: ReturnType<C>) => unknown;
export type Binding = (api: Api) => Generator;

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
  function* (api) {
    yield* takeLatest(creator.type, (action: ReturnType<C>) => contained(worker, api, action));
  };

/** As `latest`, but only an action with the same key ends the work: one list doesn't stop another. */
export const latestPer = <C extends Creator>(
  creator: C,
  getKey: (action: ReturnType<C>) => unknown,
  worker: Worker<C>,
): Binding =>
  function* (api) {
    yield* takeEvery(creator.type, function* (action: ReturnType<C>) {
      const isNext = (next: {type: string}) =>
        next.type === creator.type && getKey(next as ReturnType<C>) === getKey(action);
      yield* race([call(contained, worker, api, action), take(isNext)]);
    });
  };

/** Each action is worked on, side by side. */
export const every = <C extends Creator>(creator: C, worker: Worker<C>): Binding =>
  function* (api) {
    yield* takeEvery(creator.type, (action: ReturnType<C>) => contained(worker, api, action));
  };

/** Works once for a burst of actions, so long after the last of them. */
export const debounced = <C extends Creator>(
  milliseconds: number,
  creator: C,
  worker: Worker<C>,
): Binding =>
  function* (api) {
    yield* debounce(milliseconds, creator.type, (action: ReturnType<C>) =>
      contained(worker, api, action),
    );
  };

/** Works on one action after the other; `whenIdle` follows the last one that waits. */
export const queued = <C extends Creator>(
  creator: C,
  worker: Worker<C>,
  whenIdle?: Worker<C>,
): Binding =>
  function* (api) {
    const waiting: Buffer<ReturnType<C>> = buffers.expanding();
    const channel = yield* actionChannel(creator.type, waiting);
    while (true) {
      const action = yield* take(channel);
      yield* contained(worker, api, action);
      if (whenIdle && waiting.isEmpty()) {
        yield* contained(whenIdle, api, action);
      }
    }
  };

/** A worker that takes its actions itself. */
export const watcher = (watch: (api: Api) => Generator): Binding =>
  function* (api) {
    yield* fork(watch, api);
  };
