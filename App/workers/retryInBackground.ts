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

/**
 * Returns an API that records failed requests in `failed`, by the name of their method. A later
 * success removes the entry, because the saga may retry a request itself.
 */
const recordFailures = (api: ReadOnlyApi, failed: Map<string, ApiResponse>): ReadOnlyApi =>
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

/** Failed request that is to be repeated. */
type Missed = {
  /** Route keys of the pages that need the data. `undefined` stands for the whole app. */
  pages: Set<string | undefined>;
  pause: number;
  isWaiting?: boolean;
};

const isVisible = ({pages}: Missed) => [...pages].some(page => page && isPageFocused(page));

const isOpen = ({pages}: Missed) => [...pages].some(page => !page || isPageOpen(page));

const isForWholeApp = ({pages}: Missed) => pages.has(undefined);

/**
 * Waits until one of the request's pages is visible. Returns false if all of them have closed. For
 * data of the whole app, returns true immediately.
 */
function* waitForPage(request: Missed) {
  while (!isForWholeApp(request) && !isVisible(request)) {
    if (!isOpen(request)) {
      return false;
    }
    yield* take(stuffActions.pageShown.type);
  }
  return true;
}

/**
 * Waits before the next attempt. After a minute of attempts, waits until the connection or the user
 * returns, or one of the pages is visible again.
 */
function* waitForChance(request: Missed) {
  if (request.pause <= MAX_RETRY_DELAY) {
    request.pause = yield* waitForRetry(request.pause);
    return;
  }
  yield* take(
    (action: Action) =>
      isReconnectOrReturn(action) ||
      (action.type === stuffActions.pageShown.type && isVisible(request)),
  );
  request.pause = MIN_RETRY_DELAY;
}

/** Waits until the request should be repeated. Returns false if all of its pages have closed. */
function* waitForTurn(request: Missed) {
  request.isWaiting = true;
  try {
    yield* waitForChance(request);
    return yield* waitForPage(request);
  } finally {
    request.isWaiting = false;
  }
}

/** Runs the saga and returns the requests that have failed. */
function* findFailures<Given extends Action>(
  worker: (api: ReadOnlyApi, action: Given, isHere: IsHere) => unknown,
  api: Api,
  action: Given,
  isHere: IsHere,
) {
  const failed = new Map<string, ApiResponse>();
  try {
    yield* call(worker, recordFailures(api, failed), action, isHere);
  } catch (error) {
    if (!(error instanceof NotLoadedError)) {
      throw error;
    }
    // The saga's code failed to load, so retry as after a network error.
    failed.set('import', {ok: false, problem: 'NETWORK_ERROR'});
  }
  return [...failed.values()];
}

type Settings = {
  /** Retry on any page, because the whole app needs the data, for example the user's bonuses. */
  isAppWide?: boolean;
  /** Page that shows the error itself and offers a retry. */
  screenWithError?: ScreenName;
};

/**
 * After a temporary failure, dispatches the saga's action again with increasing delays, while a
 * page that needs the data is visible. With `isAppWide`, the page doesn't matter. Use this for data
 * that loads automatically and whose error isn't shown, because the user can't retry then. Equal
 * actions share one retry.
 */
export const retryInBackground = <Given extends Action>(
  worker: (api: ReadOnlyApi, action: Given, isHere: IsHere) => unknown,
  {isAppWide, screenWithError}: Settings = {},
) => {
  const missed = new Map<string, Missed>();
  return function* (api: Api, action: Given, isHere: IsHere) {
    const key = JSON.stringify(action);
    const page = getInstance()?.getCurrentRoute();
    const failures = yield* findFailures(worker, api, action, isHere);
    if (!failures.some(isTransient)) {
      // Don't retry: the saga has succeeded, or the server would reject the request again.
      missed.delete(key);
      return;
    }
    const previousRequest = missed.get(key);
    const newRequest: Missed = {pages: new Set(), pause: MIN_RETRY_DELAY};
    // If all pages that needed the data have closed, start a new series of attempts.
    const request = previousRequest && isOpen(previousRequest) ? previousRequest : newRequest;
    missed.set(key, request);
    // A page that shows the error itself doesn't need this retry, but others may.
    const showsError = !!screenWithError && page?.name === screenWithError;
    if (!showsError) {
      request.pages.add(isAppWide ? undefined : page?.key);
    }
    if (request.isWaiting) {
      // The saga of an equal action is already waiting to repeat it.
      return;
    }
    const isNeeded = yield* waitForTurn(request);
    if (missed.get(key) !== request) {
      // Don't repeat the request, because it has succeeded, was rejected or was replaced.
      return;
    }
    if (isNeeded) {
      yield* put(action);
    } else {
      missed.delete(key);
    }
  };
};
