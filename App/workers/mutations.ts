import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {mutationActions, selectNextMutation} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';
import type {ActionPattern} from 'redux-saga/effects';
import {call, put, race, type SagaGenerator, select, take} from 'typed-redux-saga';
import {type Binding, every, runSafely, withFormCallbacks} from './bindings';
import {showFailure} from './showFailure';

type Creator = {(...args: never[]): {type: string}; type: string};
type Worker<C extends Creator> = (api: Api, choice: ReturnType<C>) => unknown;

/**
 * Binding for optimistic changes: until the saga has ended, the app shows the change instead of the
 * server's data (`selectPendingMutation`). Changes in the same queue are sent one after another.
 * `whenIdle` runs after the last one in the queue.
 */
export const optimistic = <C extends Creator>(
  creator: C,
  getQueue: (choice: ReturnType<C>) => string,
  worker: Worker<C>,
  whenIdle?: Worker<C>,
): Binding =>
  every(
    creator,
    withFormCallbacks(function* (api, choice: ReturnType<C>) {
      const queue = getQueue(choice);
      yield* put(mutationActions.mutationStarted(choice, queue));
      while ((yield* select(selectNextMutation, queue)) !== choice) {
        yield* take(mutationActions.mutationSettled.type);
      }
      yield* runSafely(worker, api, choice);
      yield* put(mutationActions.mutationSettled(choice));
      if (whenIdle && !(yield* select(selectNextMutation, queue))) {
        yield* call(whenIdle, api, choice);
      }
    }),
  );

/**
 * Undoes a pending change that has failed, so that the server's last value shows again. If this
 * changes what the user sees, shows a message and returns true. `selectShown` returns what the user
 * sees of the change.
 */
export function* rollBack(
  choice: {type: string},
  selectShown: (state: RootState) => unknown,
  response: ApiResponse | undefined,
  text: string,
) {
  const shown = yield* select(selectShown);
  yield* put(mutationActions.mutationSettled(choice));
  const hasChanged = (yield* select(selectShown)) !== shown;
  if (hasChanged) {
    yield* showFailure(response, text);
  }
  return hasChanged;
}

/** Returns a pattern for `take`: it matches when one of these changes has succeeded or failed. */
export const whenSettled =
  (...creators: {type: string}[]) =>
  ({type, choice}: {type: string; choice?: {type: string}}) =>
    type === mutationActions.mutationSettled.type &&
    creators.some(creator => creator.type === choice?.type);

/**
 * Reads data from the server. If one of the `changes` is dispatched in the meantime, reads again,
 * because the response may not contain it.
 */
export function* restartOnChange<Answer>(
  read: () => SagaGenerator<Answer>,
  changes: ActionPattern,
) {
  while (true) {
    const {answer} = yield* race({answer: call(read), change: take(changes)});
    if (answer) {
      return answer;
    }
  }
}
