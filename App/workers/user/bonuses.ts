import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {userActions} from 'App/store/user';
import {call, put} from 'typed-redux-saga';

/** After a failure the last known balance stays: nobody has spent the bonuses. */
export function* getBonusBalance(api: Api) {
  const {ok, data} = yield* call(api.getBonusBalance);
  if (ok) {
    const available = data?.available ?? 0;
    IvuAnalytics.setBonusSum(available);
    yield* put(userActions.getBonusBalanceSuccess(available));
  }
}
