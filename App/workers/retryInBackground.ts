import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {getInstance, isPageFocused, isPageOpen} from 'App/navigation/navigationHandle';
import type {IsHere} from 'App/navigation/rememberPage';
import type {ScreenName} from 'App/navigation/routes';
import {stuffActions} from 'App/store/stuff';
import {call, put, take} from 'typed-redux-saga';
import {NotLoadedError} from './bindings';
import {
  isReconnectOrReturn,
  isTransient,
  MAX_RETRY_DELAY,
  MIN_RETRY_DELAY,
  waitForRetry,
} from './retryWithBackoff';
import type {ReadOnlyApi} from './withRetries';

type Action = {type: string};
type Method = (...args: unknown[]) => Promise<ApiResponse>;

/** Keeps what has failed, by its method: a worker may have asked once more itself. */
const listen = (api: ReadOnlyApi, failed: Map<string, ApiResponse>): ReadOnlyApi =>
  new Proxy(api, {
    get:
      (methods, name: keyof ReadOnlyApi) =>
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

const isInSight = ({pages}: Missed) => [...pages].some(page => page && isPageFocused(page));

/** Whether anybody who has asked is still there. */
const isOpen = ({pages}: Missed) => [...pages].some(page => !page || isPageOpen(page));

/** Waits until one of its pages is in sight. `false` once all are closed. */
function* waitForPage(request: Missed) {
  while (!request.pages.has(undefined) && !isInSight(request)) {
    if (!isOpen(request)) {
      return false;
    }
    yield* take(stuffActions.pageShown.type);
  }
  return true;
}

/** After a minute it waits for its buyer, or the connection, to return. */
function* waitForChance(request: Missed) {
  if (request.pause <= MAX_RETRY_DELAY) {
    request.pause = yield* waitForRetry(request.pause);
    return;
  }
  yield* take(
    (action: Action) =>
      isReconnectOrReturn(action) ||
      (action.type === stuffActions.pageShown.type && isInSight(request)),
  );
  request.pause = MIN_RETRY_DELAY;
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
export const retryInBackground = <Given extends Action>(
  worker: (api: ReadOnlyApi, action: Given, isHere: IsHere) => unknown,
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
    if (![...failed.values()].some(isTransient)) {
      missed.delete(key);
      return;
    }
    const known = missed.get(key);
    const anew: Missed = {pages: new Set(), pause: MIN_RETRY_DELAY};
    // Nobody who opens a page has tried in vain yet, whatever became of the one before.
    const request = known && isOpen(known) ? known : anew;
    missed.set(key, request);
    // Another page may still miss what this one tells of.
    if (!toldOn || page?.name !== toldOn) {
      request.pages.add(isOfApp ? undefined : page?.key);
    }
    if (request.isWaiting) {
      return;
    }
    request.isWaiting = true;
    let isWanted = false;
    try {
      yield* waitForChance(request);
      isWanted = yield* waitForPage(request);
    } finally {
      request.isWaiting = false;
    }
    // It may have been answered meanwhile.
    if (missed.get(key) !== request) {
      return;
    }
    if (isWanted) {
      yield* put(action);
    } else {
      missed.delete(key);
    }
  };
};
