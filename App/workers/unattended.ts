import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {getInstance, isPageInSight, isPageOpen} from 'App/navigation/navigationHandle';
import type {IsHere} from 'App/navigation/notePage';
import type {ScreenName} from 'App/navigation/routes';
import {stuffActions} from 'App/store/stuff';
import {call, put, take} from 'typed-redux-saga';
import {NotLoadedError} from './bindings';
import {awaitAttempt, isPassing, isReturn, LONGEST_PAUSE, SHORTEST_PAUSE} from './keepTrying';
import type {ReadingApi} from './patiently';

type Action = {type: string};
type Method = (...args: unknown[]) => Promise<ApiResponse>;

/** Keeps what has failed, by its method: a worker may have asked once more itself. */
const listen = (api: ReadingApi, failed: Map<string, ApiResponse>): ReadingApi =>
  new Proxy(api, {
    get:
      (methods, name: keyof ReadingApi) =>
      async (...args: unknown[]) => {
        const response = await (methods[name] as Method)(...args);
        if (response.ok) {
          failed.delete(name);
        } else {
          failed.set(name, response);
        }
        return response;
      },
  });

/** A question that has no answer yet. */
type Missed = {
  /** Who has asked it; `undefined` stands for the whole app. */
  pages: Set<string | undefined>;
  pause: number;
  isWaiting?: boolean;
};

const isInSight = ({pages}: Missed) => [...pages].some(page => page && isPageInSight(page));

/** Whether anybody who has asked is still there. */
const isOpen = ({pages}: Missed) => [...pages].some(page => !page || isPageOpen(page));

/** Waits until one of its pages is in sight. `false` once all are closed. */
function* waitForPage(question: Missed) {
  while (!question.pages.has(undefined) && !isInSight(question)) {
    if (!isOpen(question)) {
      return false;
    }
    yield* take(stuffActions.pageShown.type);
  }
  return true;
}

/** After a minute it waits for its buyer, or the connection, to return. */
function* waitForChance(question: Missed) {
  if (question.pause <= LONGEST_PAUSE) {
    question.pause = yield* awaitAttempt(question.pause);
    return;
  }
  yield* take(
    (action: Action) =>
      isReturn(action) || (action.type === stuffActions.pageShown.type && isInSight(question)),
  );
  question.pause = SHORTEST_PAUSE;
}

type Settings = {
  /** It belongs to no page, but to the app, such as the buyer's bonuses. */
  isOfApp?: boolean;
  /** The page that tells of the failure, and has a way to try again. */
  toldOn?: ScreenName;
};

/**
 * For what is asked for by itself, and whose failure shows nowhere, so that nobody could try again: after a passing one the
 * action goes out anew, ever more rarely, while a page that has asked is in sight. However often it was asked, a question is
 * repeated once.
 */
export const unattended = <Given extends Action>(
  worker: (api: ReadingApi, action: Given, isHere: IsHere) => unknown,
  {isOfApp, toldOn}: Settings = {},
) => {
  const missed = new Map<string, Missed>();
  return function* (api: Api, action: Given, isHere: IsHere) {
    const key = JSON.stringify(action);
    const page = getInstance()?.getCurrentRoute();
    const failed = new Map<string, ApiResponse>();
    try {
      yield* call(worker, listen(api, failed), action, isHere);
    } catch (error) {
      if (!(error instanceof NotLoadedError)) {
        throw error;
      }
      failed.set('import', {ok: false, problem: 'NETWORK_ERROR'});
    }
    if (![...failed.values()].some(isPassing)) {
      missed.delete(key);
      return;
    }
    const known = missed.get(key);
    const anew: Missed = {pages: new Set(), pause: SHORTEST_PAUSE};
    // Nobody who opens a page has tried in vain yet, whatever became of the one before.
    const question = known && isOpen(known) ? known : anew;
    missed.set(key, question);
    // Another page may still miss what this one tells of.
    if (!toldOn || page?.name !== toldOn) {
      question.pages.add(isOfApp ? undefined : page?.key);
    }
    if (question.isWaiting) {
      return;
    }
    question.isWaiting = true;
    let isWanted = false;
    try {
      yield* waitForChance(question);
      isWanted = yield* waitForPage(question);
    } finally {
      question.isWaiting = false;
    }
    // It may have been answered meanwhile.
    if (missed.get(key) !== question) {
      return;
    }
    if (isWanted) {
      yield* put(action);
    } else {
      missed.delete(key);
    }
  };
};
