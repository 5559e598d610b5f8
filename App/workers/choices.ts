import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {choiceActions, selectFirstChoice} from 'App/store/choices';
import type {RootState} from 'App/store/rootReducer';
import type {ActionPattern} from 'redux-saga/effects';
import {call, put, race, type SagaGenerator, select, take} from 'typed-redux-saga';
import {type Binding, contained, every, replying} from './bindings';
import {tellFailure} from './tellFailure';

type Creator = {(...args: never[]): {type: string}; type: string};
type Worker<C extends Creator> = (api: Api, choice: ReturnType<C>) => unknown;

/**
 * A choice that shows at its press (`selectChoice`), until its worker is done. Those of one queue are sent
 * one after the other; `whenIdle` follows the last one that waits.
 */
export const chosen = <C extends Creator>(
  creator: C,
  getQueue: (choice: ReturnType<C>) => string,
  worker: Worker<C>,
  whenIdle?: Worker<C>,
): Binding =>
  every(
    creator,
    replying(function* (api, choice: ReturnType<C>) {
      const queue = getQueue(choice);
      yield* put(choiceActions.choiceMade(choice, queue));
      while ((yield* select(selectFirstChoice, queue)) !== choice) {
        yield* take(choiceActions.choiceAnswered.type);
      }
      yield* contained(worker, api, choice);
      yield* put(choiceActions.choiceAnswered(choice));
      if (whenIdle && !(yield* select(selectFirstChoice, queue))) {
        yield* call(whenIdle, api, choice);
      }
    }),
  );

/**
 * The server has refused a choice. Its last word shows again; where that is another one than was shown,
 * the buyer hears why. Answers whether it was.
 */
export function* takeBack(
  choice: {type: string},
  selectShown: (state: RootState) => unknown,
  response: ApiResponse | undefined,
  text: string,
) {
  const shown = yield* select(selectShown);
  yield* put(choiceActions.choiceAnswered(choice));
  const hasChanged = (yield* select(selectShown)) !== shown;
  if (hasChanged) {
    yield* tellFailure(response, text);
  }
  return hasChanged;
}

/** To be taken: the answers to the choices of these creators. */
export const answersTo =
  (...creators: {type: string}[]) =>
  ({type, choice}: {type: string; choice?: {type: string}}) =>
    type === choiceActions.choiceAnswered.type &&
    creators.some(creator => creator.type === choice?.type);

/** What the server has. A change that it answers to meanwhile may be missing in that: it is asked anew. */
export function* readSettled<Answer>(read: () => SagaGenerator<Answer>, changes: ActionPattern) {
  while (true) {
    const {answer} = yield* race({answer: call(read), change: take(changes)});
    if (answer) {
      return answer;
    }
  }
}
