import type {Api} from 'App/api/Api';
import {userActions} from 'App/store/user';
import {call, put} from 'typed-redux-saga';

export function* checkSberCreditLimit(
  api: Api,
  {token}: ReturnType<typeof userActions.sberCreditLimitRequest>,
) {
  const {ok, data} = yield* call(api.checkSberCreditLimit, token);
  yield* put(ok ? userActions.sberCreditLimitSuccess(data) : userActions.sberCreditLimitFailure());
}
