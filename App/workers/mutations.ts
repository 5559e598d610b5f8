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
 * A choice that shows at its press (`selectPendingMutation`), until its worker is done. Those of one queue are sent
 * one after the other; `whenIdle` follows the last one that waits.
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
 * The server has refused a choice. Its last word shows again; where that is another one than was shown,
 * the buyer hears why. Answers whether it was.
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

/** To be taken: the answers to the choices of these creators. */
export const whenSettled =
  (...creators: {type: string}[]) =>
  ({type, choice}: {type: string; choice?: {type: string}}) =>
    type === mutationActions.mutationSettled.type &&
    creators.some(creator => creator.type === choice?.type);

/** What the server has. A change that it answers to meanwhile may be missing in that: it is asked anew. */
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
