import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {delay, race, type SagaGenerator, select, take} from 'typed-redux-saga';

type Action = {type: string};

export const MIN_RETRY_DELAY = TimeDelay.delay1000;
export const MAX_RETRY_DELAY = 32 * MIN_RETRY_DELAY;

const TOO_MANY = 429;

/** The same request may succeed a little later, unless the server has refused it. A network's sign-in page comes with a good status. */
export const isTransient = ({ok, status = 0}: ApiResponse) =>
  !ok && (status < 400 || status === TOO_MANY || status >= 500);

const isReconnection = (action: Action & {isConnected?: boolean}) =>
  action.type === stuffActions.saveConnectionStatus.type && action.isConnected === true;

/** Waits for the next attempt, or until the connection returns. Answers how long to wait for the one after it. */
export function* waitForRetry(pause: number) {
  if (yield* select(isConnectedSelector)) {
    yield* race([delay(pause), take(isReconnection)]);
    return pause * 2;
  }
  yield* take(isReconnection);
  return MIN_RETRY_DELAY;
}

/**
 * For what the app can't do without. An attempt handles its answer itself, also a failure; after a
 * passing one the next attempt follows, ever more rarely, or as soon as the connection returns.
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

/** The connection or the buyer is back: what was given up has another chance. */
export const isReconnectOrReturn = (action: Action) =>
  isReconnection(action) || action.type === stuffActions.appReturned.type;

/** Workers name so what the server has answered. */
const isAnswer = ({type}: Action) => type.endsWith('_SUCCESS');

/**
 * For what is always in sight, such as the number of goods in the cart: after a long outage it is asked for again
 * as soon as the server has answered anything else, or with another chance. No queue may wait for it.
 */
export function* retryForever<Response extends ApiResponse | undefined>(
  attempt: () => SagaGenerator<Response>,
  isChance: (action: Action) => boolean = isAnswer,
) {
  let response = yield* retryWithBackoff(attempt);
  while (response && isTransient(response)) {
    yield* take(isChance);
    response = yield* retryWithBackoff(attempt);
  }
  return response;
}
