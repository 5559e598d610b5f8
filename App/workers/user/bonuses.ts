import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {userActions} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put} from 'typed-redux-saga';

/** Loads the user's bonuses. If that fails, keeps the last known balance. */
export function* getBonusBalance(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getBonusBalance);
  if (ok) {
    const available = data?.available ?? 0;
    IvuAnalytics.setBonusSum(available);
    yield* put(userActions.getBonusBalanceSuccess(available));
  }
}
