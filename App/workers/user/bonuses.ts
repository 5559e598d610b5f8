import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {userActions} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put} from 'typed-redux-saga';

/** Keeps the last known balance if the request fails. */
export function* getBonusBalance(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getBonusBalance);
  if (ok) {
    const available = data?.available ?? 0;
    IvuAnalytics.setBonusSum(available);
    yield* put(userActions.getBonusBalanceSuccess(available));
  }
}
