import {userActions} from 'App/store/user';
import type {ReadingApi} from 'App/workers/patiently';
import {call, put} from 'typed-redux-saga';

export function* checkSberCreditLimit(
  api: ReadingApi,
  {token}: ReturnType<typeof userActions.sberCreditLimitRequest>,
) {
  const {ok, data} = yield* call(api.checkSberCreditLimit, token);
  yield* put(ok ? userActions.sberCreditLimitSuccess(data) : userActions.sberCreditLimitFailure());
}
