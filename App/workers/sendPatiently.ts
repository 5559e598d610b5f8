import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {call, delay} from 'typed-redux-saga';

const MAX_ATTEMPTS = 4;

/** The server takes only so many files in a while. */
export function* sendPatiently<Answer>(send: () => Promise<ApiResponse<Answer>>) {
  let response = yield* call(send);
  for (let attempt = 1; response.status === 429 && attempt < MAX_ATTEMPTS; attempt++) {
    yield* delay(attempt * TimeDelay.delay1000);
    response = yield* call(send);
  }
  return response;
}
