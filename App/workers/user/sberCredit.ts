import {userActions} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put} from 'typed-redux-saga';

export function* checkSberCreditLimit(
  api: ReadOnlyApi,
  {token}: ReturnType<typeof userActions.sberCreditLimitRequest>,
) {
  const {ok, data} = yield* call(api.checkSberCreditLimit, token);
  yield* put(ok ? userActions.sberCreditLimitSuccess(data) : userActions.sberCreditLimitFailure());
}
