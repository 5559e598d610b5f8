import type {ApiResponse, Problem} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {call, delay} from 'typed-redux-saga';

const ATTEMPTS = 3;

/** Also of a server that is only just busy: for what the whole app looks different without. */
export const ANY_GAP: Problem[] = ['NETWORK_ERROR', 'CONNECTION_ERROR', 'SERVER_ERROR'];

/** Asks up to three times: a short gap in the network is waited out. */
export function* callPatiently<Answer>(
  request: () => Promise<ApiResponse<Answer>>,
  passing: Problem[] = ['NETWORK_ERROR'],
) {
  let response = yield* call(request);
  for (let attempt = 1; attempt < ATTEMPTS; attempt++) {
    if (!response.problem || !passing.includes(response.problem)) {
      break;
    }
    yield* delay(TimeDelay.delay500);
    response = yield* call(request);
  }
  return response;
}
