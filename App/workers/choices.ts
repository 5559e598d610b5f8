import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {choiceActions, selectFirstChoice} from 'App/store/choices';
import type {RootState} from 'App/store/rootReducer';
import {call, put, race, select, take} from 'typed-redux-saga';
import {type Binding, contained, every} from './bindings';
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
  every(creator, function* (api, choice) {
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
  });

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

/** A choice that was answered meanwhile may be missing in what is read: it is asked for anew. */
export function* readSettled<Answer>(read: () => Promise<Answer>) {
  while (true) {
    const {answer} = yield* race({
      answer: call(read),
      choice: take(choiceActions.choiceAnswered.type),
    });
    if (answer) {
      return answer;
    }
  }
}
