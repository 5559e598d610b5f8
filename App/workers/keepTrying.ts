import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {delay, race, type SagaGenerator, select, take} from 'typed-redux-saga';

const SHORTEST_PAUSE = TimeDelay.delay1000;
const LONGEST_PAUSE = 32 * SHORTEST_PAUSE;

const TOO_MANY = 429;

/** The same request may succeed a little later, unless the server has refused it. A network's sign-in page comes with a good status. */
const isPassing = ({ok, status = 0}: ApiResponse) =>
  !ok && (status < 400 || status === TOO_MANY || status >= 500);

const isReconnection = (action: {type: string; isConnected?: boolean}) =>
  action.type === stuffActions.saveConnectionStatus.type && action.isConnected === true;

/**
 * For what the app can't do without. An attempt handles its answer itself, also a failure; after a
 * passing one the next attempt follows, ever more rarely, or as soon as the connection returns.
 */
export function* keepTrying<Response extends ApiResponse | undefined>(
  attempt: () => SagaGenerator<Response>,
) {
  let response = yield* attempt();
  let pause = SHORTEST_PAUSE;
  while (response && isPassing(response) && pause <= LONGEST_PAUSE) {
    if (yield* select(isConnectedSelector)) {
      yield* race([delay(pause), take(isReconnection)]);
      pause *= 2;
    } else {
      yield* take(isReconnection);
      pause = SHORTEST_PAUSE;
    }
    response = yield* attempt();
  }
  return response;
}

/** Workers name so what the server has answered. */
const isAnswer = ({type}: {type: string}) => type.endsWith('_SUCCESS');

/**
 * For what is always in sight, such as the number of goods in the cart: after a long outage it is asked for again
 * as soon as the server has answered anything else. No queue may wait for it.
 */
export function* neverGiveUp<Response extends ApiResponse | undefined>(
  attempt: () => SagaGenerator<Response>,
) {
  let response = yield* keepTrying(attempt);
  while (response && isPassing(response)) {
    yield* take(isAnswer);
    response = yield* keepTrying(attempt);
  }
  return response;
}
