import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {delay, race, type SagaGenerator, select, take} from 'typed-redux-saga';

type Action = {type: string};

export const MIN_RETRY_DELAY = TimeDelay.delay1000;
export const MAX_RETRY_DELAY = 32 * MIN_RETRY_DELAY;

const TOO_MANY = 429;

/**
 * Whether the same request may succeed later, because the server hasn't rejected it. A public
 * network may respond with its sign-in page: that is a failure, too, in spite of its status 200.
 */
export const isTransient = ({ok, status = 0}: ApiResponse) =>
  !ok && (status < 400 || status === TOO_MANY || status >= 500);

const isReconnection = (action: Action & {isConnected?: boolean}) =>
  action.type === stuffActions.saveConnectionStatus.type && action.isConnected === true;

/**
 * Waits for the next attempt, or until the connection returns. Returns the delay for the attempt
 * after that.
 */
export function* waitForRetry(pause: number) {
  if (yield* select(isConnectedSelector)) {
    yield* race([delay(pause), take(isReconnection)]);
    return pause * 2;
  }
  yield* take(isReconnection);
  return MIN_RETRY_DELAY;
}

/**
 * Runs `attempt`, and after a temporary failure repeats it with increasing delays for about a
 * minute, or as soon as the connection returns. For essential data. Returns the last response.
 */
export function* retryWithBackoff<Response extends ApiResponse | undefined>(
  attempt: () => SagaGenerator<Response>,
) {
  let response = yield* attempt();
  let pause: number = MIN_RETRY_DELAY;
  while (response && isTransient(response) && pause <= MAX_RETRY_DELAY) {
    pause = yield* waitForRetry(pause);
    response = yield* attempt();
  }
  return response;
}

/** The connection or the user has returned, so it is worth trying failed requests again. */
export const isReconnectOrReturn = (action: Action) =>
  isReconnection(action) || action.type === stuffActions.appReturned.type;

const isSuccess = ({type}: Action) => type.endsWith('_SUCCESS');

/**
 * Repeats `attempt` until it succeeds or the server rejects it. After a minute of failures, waits
 * for an action that `isChance` accepts, by default the success of any other request. For data that
 * must load in the end, such as the number of items in the cart. Don't use this in a queue, because
 * it may never end.
 */
export function* retryForever<Response extends ApiResponse | undefined>(
  attempt: () => SagaGenerator<Response>,
  isChance: (action: Action) => boolean = isSuccess,
) {
  let response = yield* retryWithBackoff(attempt);
  while (response && isTransient(response)) {
    yield* take(isChance);
    response = yield* retryWithBackoff(attempt);
  }
  return response;
}
